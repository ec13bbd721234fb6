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

    constexpr int areaIdsPerRegion = 10;
    const auto area =
        static_cast<EWasteDumpArea>(ToUnderlying(EWasteDumpArea::WorldRegion1) +
                                    areaIdsPerRegion * (ToUnderlying(region) - ToUnderlying(ERegion::Region1)));
    auto& markers = Object().CreateChild("WasteMarkers").Add<CWasteDumpPositionsManager>();
    if (progressManager->HighestUnlockedRegion() >= region) {
        for (const Vec3& place : WorldTerrain::WasteDumpPlaces(region)) {
            markers.AddMarker(place, area, markers.Positions.size() % 3 == 2);
        }
    }
    wasteSpawner->AddPositions(markers.Positions);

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
