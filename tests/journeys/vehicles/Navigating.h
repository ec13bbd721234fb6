#pragma once

#include "support/app/Journey.h"
#include "ui/goto/GoToBuilding.h"

namespace tramvik {

struct SGameMenuId;

/// Sends the request and lets its menus open. Fails if it never gives the input back.
void Navigate(Journey& game, const GoToDataPtr& request);
CGoToBuilding::Ptr ToBuilding(CGoToBuilding::EBuildingFlag flag);
bool IsShown(Journey& game, SGameMenuId menu);

} // namespace tramvik
