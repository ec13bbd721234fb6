/*
 * Puts a building's final model on a plot behind the crossing, has a ring of road laid to its size
 * and sets the camera's distance to match. SpawnModel works out the turned footprint first,
 * because the ring, the plot's position and the framing all depend on it. DisposeModel belongs
 * between two calls of SpawnModel: the ring replaces itself, but the model doesn't.
 */
#include "city/live/BuildingLiveModelManager.h"

#include "art/buildings/BuildingModels.h"
#include "city/live/BuildingLiveRoadBuilder.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigBuildings.h"
#include "core/camera/CameraMovementLive.h"
#include "engine/logging/Debug.h"
#include "engine/rendering/Screen.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CBuildingLiveModelManager& CBuildingLiveModelManager::Build(GameObject& root, CCameraMovementLive& camera) {
    auto& manager = root.Add<CBuildingLiveModelManager>();
    manager.roadBuilder = CBuildingLiveRoadBuilder::Build(root.CreateChild("Roads"));
    manager.modelHolder = root.CreateChild("Plot");
    manager.cameraMovement = camera;
    return manager;
}

void CBuildingLiveModelManager::SpawnModel(ECityBuildingId building) {
    const CConfigCityBuilding& config = CResources::Instance().CityBuildings[building];
    const int quarterTurns = ToUnderlying(config.buildingDirection);
    const Vec2 footprint = BuildingModels::Of(building).footprint;
    // An odd number of quarter turns swaps the sides, so a footprint of 2 by 3 takes up 3 by 2.
    const Vec2 size = quarterTurns % 2 == 0 ? footprint : Vec2(footprint.y, footprint.x);
    roadBuilder->BuildRoads({ToInt(size.x), ToInt(size.y)});

    // A model's front is at -z, and the crossing that it should face is at +z.
    Transform& holder = modelHolder->GetTransform();
    // The crossing's tile reaches to z = -0.5, where the plot begins. A plot 3 deep therefore has
    // its middle at -2.
    holder.SetLocalPosition({0, 0, -0.5f - size.y / 2});
    holder.SetLocalEulerAngles({0, 180 - 90 * quarterTurns, 0});

    // Stays 0 if no model can be loaded. The ring is still laid, and the camera then frames the
    // bare plot.
    float height = 0;
    if (!config.finalBuildingUpgradeLink.IsAssigned()) {
        CDebug::LogError(Format("Building {0} has no final model in its bundle", building));
    } else if (const auto model =
                   CBundleLinkExtensions::LoadItemFromBundleManager<Transform>(config.finalBuildingUpgradeLink)) {
        instantiatedBuildingModel = model.InstantiateObject(modelHolder.Get());
        height = instantiatedBuildingModel->FindInChildren<MeshRenderer>()->WorldBounds().Size().y;
    }
    FrameModel(holder.Position(), {size.x, height, size.y});
}

void CBuildingLiveModelManager::FrameModel(Vec3 middle, Vec3 size) {
    // In a narrow window the facts beside the building would cover a part of it.
    const float room = CScreen::IsLowAspectRatio() ? 1.3f : 1;
    // At least 4.5, so that the camera doesn't come too close to a small house. That gives a zoom
    // range of 9 to 14.4, or 11.7 to 18.72 in a narrow window.
    const float reach = std::max({size.x, size.y, size.z, 4.5f}) * room;
    cameraMovement->GetTransform().SetPosition(middle + Vec3(0, size.y * 0.42f, 0));
    cameraMovement->minZoomRange = reach * 2;
    cameraMovement->maxZoomRange = reach * 3.2f;
}

void CBuildingLiveModelManager::DisposeModel() {
    if (const auto model = std::exchange(instantiatedBuildingModel, nullptr)) {
        model->Destroy();
    }
    roadBuilder->ClearRoads();
}

} // namespace tramvik
