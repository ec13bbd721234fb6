/*
 * Passes the life cycle of the building live mode on to its menus: they are initialized once after
 * the base controller, and killed whenever the mode is disabled, again after the base has done its
 * share.
 */
#include "game/modes/GameModeControllerBuildingLive.h"

#include "ui/managers/MenuManagerBuildingLive.h"

namespace tramvik {

// Has to run before Initialize, which already uses the menu manager.
void CGameModeControllerBuildingLive::Construct(CMenuManagerBuildingLive& menus) {
    menuManager = menus;
}

void CGameModeControllerBuildingLive::Initialize() {
    LogInitialization("Init Start");
    CGameModeControllerBase::Initialize();

    // TODO(CBuildingLiveSceneController): Init.

    menuManager->Init();
    LogInitialization("Init Done");
}

void CGameModeControllerBuildingLive::OnGameModeEnabled(const GameModeDataPtr& data) {
    CGameModeControllerBase::OnGameModeEnabled(data);

    // TODO(CBuildingLiveSceneController): OnSceneActivated with the data, a CGameModeDataBuildingLive.
}

void CGameModeControllerBuildingLive::OnGameModeDisabled() {
    CGameModeControllerBase::OnGameModeDisabled();

    // TODO(CBuildingLiveSceneController): OnSceneDeactivated.

    menuManager->KillAllMenus();
}

} // namespace tramvik
