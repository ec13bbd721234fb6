#pragma once

#include "core/modes/GameMode.h"
#include "support/app/Journey.h"
#include "ui/managers/GameMenuId.h"

namespace tramvik {

/// Every menu that the game has registered.
std::vector<SGameMenuId> RegisteredMenus();

std::string NameOf(SGameMenuId menu);
CMenuManagerBase& ManagerOf(SGameMenuId menu, Journey& game);
/// Where it opens, unless its own opening says otherwise.
EGameMode HomeOf(SGameMenuId menu);

} // namespace tramvik
