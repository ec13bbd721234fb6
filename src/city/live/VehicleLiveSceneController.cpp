#include "city/live/VehicleLiveSceneController.h"

#include "city/live/GameModeControllerVehicleLive.h"
#include "city/live/VehicleLiveModelManager.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraMovementLive.h"
#include "core/modes/GameModeManager.h"
#include "engine/audio/AudioSourceHandler.h"
#include "engine/batching/StaticBatcher.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CVehicleLiveSceneController::Construct(CCameraMovementLive& movement, CCameraController& camera,
                                            CEscapeController& escape, CGameModeManager& modes,
                                            CGameModeControllerVehicleLive& controller) {
    cameraMovement = movement;
    cameraController = camera;
    escapeController = escape;
    gameModeManager = modes;
    modeController = controller;
}

void CVehicleLiveSceneController::Initialize() {
    modeController->RegisterVehicleLiveSceneController(sceneId, *this);
    Object().GetOrAdd<CStaticBatcherScene>().Init();
}

void CVehicleLiveSceneController::OnSceneActivated(const CConfigStaticVehicleItem& vehicle) {
    Object().SetActive(true);
    const CCameraMovementLive::SRig rig = cameraMovement->ResetCameraMovement();
    cameraController->SetCameraForVehicleLive(rig.holder);

    modelManager = Object().FindInChildren<CVehicleLiveModelManager>();
    modelManager->SpawnModel(vehicle.VehicleId);

    audioSourceWrapper = CAudioController::Instance().PlayClipOnVehicleLive(vehicle.Type, rig.root);
    escapeController->SetActiveEscapeHandler(*this);
}

void CVehicleLiveSceneController::OnSceneDeactivated() {
    modelManager->DisposeModel();
    DisableCameraMovement();
    cameraController->ResetCameraFromVehicleLive();
    if (const auto sound = std::exchange(audioSourceWrapper, nullptr)) {
        sound->StopPlaying();
    }
    Object().SetActive(false);
}

void CVehicleLiveSceneController::DisableCameraMovement() {
    cameraMovement->DisableMovement();
}

void CVehicleLiveSceneController::BackToPreviousScene() {
    gameModeManager->LoadPreviousGameMode();
}

bool CVehicleLiveSceneController::ProcessEscape() {
    const bool isShown = gameModeManager->ActiveGameMode() == EGameMode::VehicleLive;
    if (isShown) {
        BackToPreviousScene();
    }
    return isShown;
}

} // namespace tramvik
