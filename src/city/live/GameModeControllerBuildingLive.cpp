/*
 * Passes the building from the mode's data to the scene, and on leaving puts away the scene before
 * it closes the menus.
 */
#include "city/live/GameModeControllerBuildingLive.h"

#include "city/live/BuildingLiveSceneController.h"
#include "core/modes/GameModeData.h"
#include "ui/managers/MenuManagerBuildingLive.h"

namespace tramvik {

void CGameModeControllerBuildingLive::Construct(CMenuManagerBuildingLive& menus, CBuildingLiveSceneController& scene) {
    sceneController = scene;
    menuManager = menus;
}

void CGameModeControllerBuildingLive::Initialize() {
    LogInitialization("Init Start");
    CGameModeControllerBase::Initialize();

    menuManager->Init();
    LogInitialization("Init Done");
}

void CGameModeControllerBuildingLive::OnGameModeEnabled(const GameModeDataPtr& data) {
    CGameModeControllerBase::OnGameModeEnabled(data);

    // The data must be there and of this type: the cast to a reference throws std::bad_cast for
    // another one.
    sceneController->OnSceneActivated(dynamic_cast<const CGameModeDataBuildingLive&>(*data).BuildingId);
}

void CGameModeControllerBuildingLive::OnGameModeDisabled() {
    CGameModeControllerBase::OnGameModeDisabled();

    sceneController->OnSceneDeactivated();

    menuManager->KillAllMenus();
}

} // namespace tramvik
