/*
 * Sets up the stage for a single building and switches it on and off. Build makes the parts that
 * stay: camera movement, model manager, light, ground and park. OnSceneActivated then adds the
 * building, takes over the camera, opens the menu and starts the ambient sound; OnSceneDeactivated
 * removes the model and sound and gives the camera back. The menus are closed by the game mode's
 * controller.
 */
#include "city/live/BuildingLiveSceneController.h"

#include "art/city/CityScenery.h"
#include "art/sounds/AudioSound.h"
#include "city/landscape/CityLooks.h"
#include "city/live/BuildingLiveModelManager.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraMovementLive.h"
#include "core/graphics/PostProcessFlareProviderTramvik.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "core/scenes/SceneId.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "ui/managers/MenuManagerBuildingLive.h"

namespace tramvik {

CBuildingLiveSceneController& CBuildingLiveSceneController::Build(GameObject& root) {
    auto& controller = root.Add<CBuildingLiveSceneController>();
    // Has to exist before the model manager, which keeps a reference to it.
    controller.cameraMovement = CCameraMovementLive::Build(root.CreateChild("CameraMovement"));
    controller.cameraMovement->initialRotation = {-24, 35};
    controller.buildingLiveModelManager =
        CBuildingLiveModelManager::Build(root.CreateChild("Model"), *controller.cameraMovement);

    // Shared by the light and the flare, so that the flare sits where the light comes from.
    constexpr float SunYaw = 250;
    cityLooks::AddDaylight(root, 50, 160).SetEulerAngles({50, SunYaw, 0});
    CPostProcessFlareProviderTramvik::Build(root, ESceneId::BuildingLive, SunYaw);

    cityLooks::AddFlat(root, "Ground", cityScenery::PreviewGround());
    AddModel(root, cityScenery::PreviewPark());
    return controller;
}

void CBuildingLiveSceneController::Construct(CMenuManagerBuildingLive& menus, CCameraController& camera,
                                             CEscapeController& escape, CGameModeManager& modes) {
    menuManager = menus;
    cameraController = camera;
    escapeController = escape;
    gameModeManager = modes;
}

void CBuildingLiveSceneController::OnSceneActivated(ECityBuildingId building) {
    // Comes first, as it places the camera's centre and sets the zoom range for this building
    // before the movement is reset.
    buildingLiveModelManager->SpawnModel(building);
    cameraController->SetCameraForVehicleLive(cameraMovement->ResetCameraMovement().holder);
    menuManager->OpenBuildingLiveMenu(building);
    escapeController->SetActiveEscapeHandler(*this);
    ambientSound = CAudioController::Instance().PlayClip3D(EAudioSound::CityLoop, GetTransform(), true);
    // The distances can be set only on this kind of source; any other handler, or null, is left as
    // it is.
    if (const auto source = ambientSound.As<CAudioSourceWrapper>()) {
        source->SetMinDistance(5).SetMaxDistance(60);
    }
}

void CBuildingLiveSceneController::OnSceneDeactivated() {
    buildingLiveModelManager->DisposeModel();
    cameraMovement->DisableMovement();
    cameraController->ResetCameraFromVehicleLive();
    if (const auto sound = std::exchange(ambientSound, nullptr)) {
        sound->StopPlaying();
    }
}

void CBuildingLiveSceneController::BackToPreviousScene() {
    gameModeManager->LoadPreviousGameMode();
}

bool CBuildingLiveSceneController::ProcessEscape() {
    // This object stays registered as the handler when the scene is left, so it must leave the key
    // alone in other modes. The answer is kept from before the switch, which may change the active
    // mode.
    const bool isShown = gameModeManager->ActiveGameMode() == EGameMode::BuildingLive;
    if (isShown) {
        BackToPreviousScene();
    }
    return isShown;
}

} // namespace tramvik
