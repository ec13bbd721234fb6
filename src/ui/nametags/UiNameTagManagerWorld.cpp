/*
 * Keeps references to the world's mode controller and menu manager, which `Construct` receives
 * instead of looking them up.
 */
#include "ui/nametags/UiNameTagManagerWorld.h"

#include "game/modes/GameModeControllerWorld.h"
#include "ui/managers/MenuManagerWorld.h"

namespace tramvik {

void CUiNameTagManagerWorld::Construct(CGameModeControllerWorld& controller, CMenuManagerWorld& worldMenus) {
    GameModeControllerWorld = controller;
    MenuManagerWorld = worldMenus;
}

} // namespace tramvik
