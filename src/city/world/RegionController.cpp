/*
 * Hands one region's contract positions, buildings, animations and story contracts to the managers
 * it was given, then registers the region itself. Construct must run before Initialize, which
 * works through the managers stored there. Whether the region is shown is kept in regionData
 * alone; the controller holds no copy of that flag.
 */
#include "city/world/RegionController.h"

#include "city/story/StoryContractsManager.h"
#include "city/world/BuildingControllerWorld.h"
#include "city/world/BuildingManagerWorld.h"
#include "city/world/ContractsPositionsManager.h"
#include "city/world/DynamicPropsMovementController.h"
#include "city/world/RegionManager.h"
#include "engine/batching/StaticBatcher.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

// Only `stories` may be null, and Initialize then skips the region's story contracts.
void CRegionController::Construct(CRegionManager& regions, CContractsPositionsManager& positions,
                                  CBuildingManagerWorld& buildings, CDynamicPropsMovementController& props,
                                  CStoryContractsManager* stories) {
    regionManager = regions;
    contractsPositionsManager = positions;
    buildingsManagerWorld = buildings;
    dynamicPropsMovementController = props;
    storyContractsManager = stories;
}

void CRegionController::Initialize() {
    Object().Get<CStaticBatcherScene>().Init();
    buildingsManagerWorld->Init();

    // TODO(CWasteSpawnerControllerSceneWorld): AddPositions, with this region's places for waste dumps.

    contractsPositionsManager->AddContractsPositions(regionContractsPositionsManager->RegionContractsPositions);
    buildingsManagerWorld->AddWorldBuildingControllers(region, regionBuildingsManager->BuildingControllers);
    dynamicPropsMovementController->AddRegionAnimations(regionDynamicPropsMovementManager->Animations);
    if (storyContractsManager) {
        storyContractsManager->AddStoryContracts(regionStoryContracts->GetStoryContracts());
    }
    // Comes last, so that the region manager gets this controller only after the region's contents
    // have been handed over.
    regionManager->RegisterController(*this);
}

bool CRegionController::IsActive() const {
    return regionData->IsActiveSelf();
}

void CRegionController::SetState(bool enable) {
    regionData->SetActive(enable);
}

} // namespace tramvik
