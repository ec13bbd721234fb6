#include "city/live/BuildingLiveSceneController.h"

#include "art/buildings/BuildingModels.h"
#include "art/city/CityModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "city/landscape/CityLooks.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "game/assets/BundleManager.h"
#include "game/assets/Looks.h"
#include "game/assets/Resources.h"
#include "game/assets/configs/ConfigBuildings.h"
#include "game/audio/AudioController.h"
#include "game/camera/CameraController.h"
#include "game/camera/CameraMovementLive.h"
#include "game/graphics/PostProcessFlareProviderTramvik.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeManager.h"
#include "game/scenes/SceneId.h"
#include "platform/base/Random.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "ui/managers/MenuManagerBuildingLive.h"

namespace tramvik {

CBuildingLiveSceneController& CBuildingLiveSceneController::Build(GameObject& root) {
    auto& controller = root.Add<CBuildingLiveSceneController>();
    controller.cameraMovement = CCameraMovementLive::Build(root.CreateChild("CameraMovement"));
    controller.cameraMovement->initialRotation = {-24, 215};

    Transform& sun = cityLooks::AddDaylight(root, 50, 160);
    sun.SetPosition(sun.Forward() * -120.0f);
    auto& flare = root.Add<CPostProcessFlareProviderTramvik>();
    flare.scene = ESceneId::BuildingLive;
    flare.sunPosition = sun;

    MeshBuilder ground;
    ground.Patch({0, -0.02f, 0}, {600, 600}, palette::Grass);
    cityLooks::AddFlat(root, "Ground", ground.Build());
    MeshBuilder woods(MeshBuilder::Undersides::Drop);
    Random random(5);
    woods.Around(260, [&] { cityModels::AddWildTree(woods, Vec3(0, 0, 9 + random.Next(45)), random); });
    AddModel(root, woods.Build());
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
    SpawnModel(building);
    cameraController->SetCameraForVehicleLive(cameraMovement->ResetCameraMovement().holder);
    menuManager->OpenBuildingLiveMenu(building);
    escapeController->SetActiveEscapeHandler(*this);
    ambientSound = CAudioController::Instance().PlayClip3D(EAudioSound::CityLoop, GetTransform(), true);
    if (const auto source = ambientSound.As<CAudioSourceWrapper>()) {
        source->SetMinDistance(5).SetMaxDistance(60);
    }
}

void CBuildingLiveSceneController::SpawnModel(ECityBuildingId building) {
    const CConfigCityBuilding& config = CResources::Instance().CityBuildings[building];
    plot = Object().CreateChild("Plot");
    if (const auto model =
            CBundleLinkExtensions::LoadItemFromBundleManager<Transform>(config.finalBuildingUpgradeLink)) {
        model.InstantiateObject(plot.Get());
    }
    const Vec3 size = plot->FindInChildren<MeshRenderer>()->WorldBounds().Size();
    BuildRoads(BuildingModels::Of(building).footprint);
    plot->GetTransform().SetLocalEulerAngles({0, -90 * ToUnderlying(config.buildingDirection), 0});

    const float reach = std::max({size.x, size.y, size.z, 5.0f});
    cameraMovement->GetTransform().SetLocalPosition({0, size.y * 0.4f, 0});
    cameraMovement->minZoomRange = reach * 2;
    cameraMovement->maxZoomRange = reach * 3.4f;
}

void CBuildingLiveSceneController::BuildRoads(Vec2 footprint) {
    for (int side = 0; side < 4; ++side) {
        const Vec2 half = (side % 2 == 0 ? footprint : Vec2(footprint.y, footprint.x)) / 2.0f;
        const float yaw = 90 * static_cast<float>(side);
        const auto lay = [&](cityModels::RoadShape shape, float z) {
            cityLooks::AddFlat(*plot, "Road", cityModels::RoadTile(shape))
                .GetTransform()
                .SetPositionAndRotation(Euler(0, yaw, 0) * Vec3(half.x + 0.5f, 0, z), Euler(0, yaw, 0));
        };
        lay(cityModels::RoadShape::Turn, half.y + 0.5f);
        for (float z = 0.5f - half.y; z < half.y; ++z) {
            lay(cityModels::RoadShape::Straight, z);
        }
    }
}

void CBuildingLiveSceneController::OnSceneDeactivated() {
    if (plot) {
        plot->Destroy();
    }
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
    const bool isShown = gameModeManager->ActiveGameMode() == EGameMode::BuildingLive;
    if (isShown) {
        BackToPreviousScene();
    }
    return isShown;
}

} // namespace tramvik
