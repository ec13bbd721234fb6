#include "world/regions/RegionController.h"

#include "city/waste/WasteDumpPositionData.h"
#include "city/waste/WasteSpawnerControllerSceneBase.h"
#include "engine/batching/StaticBatcher.h"
#include "platform/scene/GameObject.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/depots/TrafficDepot.h"
#include "traffic/manager/TrafficManager.h"
#include "world/map/WorldTerrain.h"
#include "world/regions/BuildingControllerWorld.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/DynamicPropsMovementController.h"
#include "world/regions/RegionManager.h"
#include "world/story/StoryContractsManager.h"

namespace tramvik {

void CRegionController::Construct(CRegionManager& regions, CContractsPositionsManager& positions,
                                  CBuildingManagerWorld& buildings, CDynamicPropsMovementController& props,
                                  CStoryContractsManager* stories, CWasteSpawnerControllerSceneWorld& waste,
                                  CPlayerDataProgressManager& progress, CTrafficManager& traffic) {
    trafficManager = traffic;
    wasteSpawner = waste;
    progressManager = progress;
    regionManager = regions;
    contractsPositionsManager = positions;
    buildingsManagerWorld = buildings;
    dynamicPropsMovementController = props;
    storyContractsManager = stories;
}

void CRegionController::Initialize() {
    Object().Get<CStaticBatcherScene>().Init();
    buildingsManagerWorld->Init();
    if (progressManager->HighestUnlockedRegion() >= region) {
        AddWasteMarkers();
    }
    contractsPositionsManager->AddContractsPositions(regionContractsPositionsManager->RegionContractsPositions);
    buildingsManagerWorld->AddWorldBuildingControllers(region, regionBuildingsManager->BuildingControllers);
    dynamicPropsMovementController->AddRegionAnimations(regionDynamicPropsMovementManager->Animations);
    if (storyContractsManager) {
        storyContractsManager->AddStoryContracts(regionStoryContracts->GetStoryContracts());
    }
    for (const auto& depot : depots) {
        depot->Init(*trafficManager);
    }
    regionManager->RegisterController(*this);
}

void CRegionController::AddWasteMarkers() {
    constexpr int AreaIdsPerRegion = 10;
    constexpr int MarkersPerContainer = 3;
    const auto area =
        static_cast<EWasteDumpArea>(ToUnderlying(EWasteDumpArea::WorldRegion1) +
                                    AreaIdsPerRegion * (ToUnderlying(region) - ToUnderlying(ERegion::Region1)));
    auto& markers = Object().CreateChild("WasteMarkers").Add<CWasteDumpPositionsManager>();
    for (const Vec3& place : WorldTerrain::WasteDumpPlaces(region)) {
        const bool isForContainers = markers.Positions.size() % MarkersPerContainer == MarkersPerContainer - 1;
        markers.AddMarker(place, area, isForContainers);
    }
    wasteSpawner->AddPositions(markers.Positions);
}

void CRegionController::Dispose() {
    for (const auto& depot : depots) {
        depot->Dispose();
    }
}

bool CRegionController::IsActive() const {
    return regionData->IsActiveSelf();
}

void CRegionController::SetState(bool enable) {
    regionData->SetActive(enable);
}

} // namespace tramvik
