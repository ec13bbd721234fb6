#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CBuildingManagerWorld;
class CContractsPositionsManager;
class CDynamicPropsMovementController;
class CRegionBuildingsManager;
class CRegionContractsPositionsManager;
class CRegionDynamicPropsMovementManager;
class CPlayerDataProgressManager;
class CRegionManager;
class CWasteSpawnerControllerSceneWorld;
class CRegionStoryContractsManager;
class CStoryContractsManager;
class CTrafficDepotInject;
class CTrafficManager;

/// Hands what stands in one region's scene to the world's managers, and switches it on and off.
class CRegionController final : public Component, public Initializable, public Disposable {
public:
    /// With all the region's sites.
    static CRegionController& Build(GameObject& root, ERegion region);

    explicit CRegionController(ERegion shown) : region(shown) {}

    void Construct(CRegionManager& regions, CContractsPositionsManager& positions, CBuildingManagerWorld& buildings,
                   CDynamicPropsMovementController& props, CStoryContractsManager* stories,
                   CWasteSpawnerControllerSceneWorld& waste, CPlayerDataProgressManager& progress,
                   CTrafficManager& traffic);
    void Initialize() override;
    void Dispose() override;

    ERegion Region() const { return region; }
    bool IsActive() const;
    void SetState(bool enable);

private:
    void AddWasteMarkers();

    ERegion region;
    Ref<GameObject> regionData;
    Ref<CRegionContractsPositionsManager> regionContractsPositionsManager;
    Ref<CRegionBuildingsManager> regionBuildingsManager;
    Ref<CRegionDynamicPropsMovementManager> regionDynamicPropsMovementManager;
    Ref<CRegionStoryContractsManager> regionStoryContracts;
    std::vector<Ref<CTrafficDepotInject>> depots;

    Ref<CWasteSpawnerControllerSceneWorld> wasteSpawner;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CRegionManager> regionManager;
    Ref<CContractsPositionsManager> contractsPositionsManager;
    Ref<CBuildingManagerWorld> buildingsManagerWorld;
    Ref<CDynamicPropsMovementController> dynamicPropsMovementController;
    Ref<CStoryContractsManager> storyContractsManager;
    Ref<CTrafficManager> trafficManager;
};

} // namespace tramvik
