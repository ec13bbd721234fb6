/*
 * Opens the vehicle view in the scene that suits the vehicle's type, and closes it again. Scenes
 * register themselves under their id beforehand, and enabling the mode looks up the vehicle, picks
 * its scene and activates it.
 */
#include "city/live/GameModeControllerVehicleLive.h"

#include "city/live/VehicleLiveSceneController.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "core/scenes/SceneManager.h"
#include "engine/logging/Debug.h"
#include "services/analytics/Analytics.h"
#include "ui/managers/MenuManagerVehicleLive.h"

namespace tramvik {

void CGameModeControllerVehicleLive::Construct(CMenuManagerVehicleLive& menus) {
    menuManager = menus;
}

void CGameModeControllerVehicleLive::Initialize() {
    LogInitialization("Init Start");
    menuManager->Init();
    CGameModeControllerBase::Initialize();
    LogInitialization("Init End");
}

void CGameModeControllerVehicleLive::RegisterVehicleLiveSceneController(ESceneId sceneId,
                                                                        CVehicleLiveSceneController& controller) {
    // A later registration for the same id replaces the earlier one.
    vehicleLiveSceneControllers[sceneId] = controller;
}

void CGameModeControllerVehicleLive::OnGameModeEnabled(const GameModeDataPtr& data) {
    // Without the base's part: no music plays over the engine.
    const auto* vehicle = dynamic_cast<const CGameModeDataVehicleLive*>(data.get());
    // Null for missing data as well as for data of another mode.
    if (!vehicle) {
        CDebug::LogError("The vehicle view was opened without a vehicle, so it stays empty");
        return;
    }
    activeVehicleCfg = &CConfigStatic::Vehicles().RequireVehicle(vehicle->VehicleId);
    // Done before the scene is activated, so that it can't cut off a sound that the scene starts.
    CAudioController::Instance().StopAll(true);
    // Throws std::out_of_range if no scene has been registered for this type.
    activeVehicleLiveSceneController =
        vehicleLiveSceneControllers.at(CSceneManager::GetVehicleLiveScene(activeVehicleCfg->Type));
    activeVehicleLiveSceneController->OnSceneActivated(*activeVehicleCfg);
    CAnalytics::OpenVehicleLive(vehicle->VehicleId, activeVehicleCfg->Type);
}

void CGameModeControllerVehicleLive::OnGameModeDisabled() {
    CGameModeControllerBase::OnGameModeDisabled();
    // Null if the mode was opened without a vehicle, and then there is no scene to leave.
    if (const auto scene = std::exchange(activeVehicleLiveSceneController, nullptr)) {
        scene->OnSceneDeactivated();
    }
    activeVehicleCfg = nullptr;
}

} // namespace tramvik
