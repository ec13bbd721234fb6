/*
 * Declares the component that turns building sites into factories as the level rises. It remembers
 * the last level handled, the factories already started and the sites still standing, and together
 * these keep a factory from being spawned twice. Its public services are also the way in which the
 * buildings reach the menus, the game mode and the factory data.
 */
#pragma once

#include "core/modes/GameMode.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "protocol/ids/FactoryBuildingId.h"

namespace tramvik {

class CAssetsPool;
class CCityBuildingBatcher;
class CFactoryBuildingController;
class CGameModeManager;
class CMenuManagerCity;
class CPlayerDataFactoriesManager;
class CPlayerDataProgressManager;
class CPulseController;
class Container;

/// Fills the factory slots with building sites, and replaces each by its factory at the level that opens it.
class CIndustrialZoneController final : public Component {
public:
    void Construct(Container& container);
    void Init();

    /// The origin for a factory without a slot.
    Vec3 GetFactoryPosition(EFactoryBuildingId factory) const;

    // These four are public because each building reads them through its reference to the zone;
    // they are set in `Construct`.
    Ref<CGameModeManager> GameModeManager;
    Ref<CPlayerDataFactoriesManager> PlayerDataFactoriesManager;
    Ref<CMenuManagerCity> MenuManagerCity;
    Ref<CPulseController> PulseController;

private:
    void FillEmptySlotsWithConstructionSites();
    void OnLoadingDone(EGameMode gameMode);
    void OnLevelUp(int level);
    void SpawnFactoriesUpToLevel(int level);
    void SpawnFactory(EFactoryBuildingId factory);
    void Show(CFactoryBuildingController& building, EFactoryBuildingId factory);

    // The highest level whose factories have been handled. It starts below zero so that level 0 is
    // included.
    int lastSeenLevel = -1;
    // Filled when a spawn begins, not when the model has loaded, so a factory still loading is not
    // started again.
    OrderedSet<EFactoryBuildingId> spawnedFactories;
    // Sites that still wait for their factory; an entry goes when its site is taken down.
    OrderedMap<EFactoryBuildingId, Ref<CFactoryBuildingController>> spawnedConstructionSites;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CAssetsPool> assetsPool;
    Ref<CCityBuildingBatcher> buildingBatcher;
};

} // namespace tramvik
