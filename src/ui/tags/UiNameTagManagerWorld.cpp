#include "ui/tags/UiNameTagManagerWorld.h"

#include "ui/managers/MenuManagerWorld.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

void CUiNameTagManagerWorld::Construct(CGameModeControllerWorld& controller, CMenuManagerWorld& worldMenus) {
    GameModeControllerWorld = controller;
    MenuManagerWorld = worldMenus;
}

} // namespace tramvik
