/*
 * Runs the industrial zone from building sites to finished factories. `Init` puts a site on each
 * slot, then loading the city or gaining a level leads to `SpawnFactoriesUpToLevel`, which works
 * through the levels not yet handled. Spawning removes the site, loads the model asynchronously
 * and, once it is there, shows it and reports the factory so that others can react. The resolved
 * services must be in place before `Init`, since the sites are registered with the batcher right
 * away.
 */
#include "city/factories/IndustrialZoneController.h"

#include "city/buildings/CityBuildingBatchBase.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/factories/FactoryBuildingController.h"
#include "city/factories/FactorySpots.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/game/Continent.h"
#include "core/assets/AssetsPool.h"
#include "core/assets/AsyncAsset.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigBuildings.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "engine/logging/Debug.h"
#include "platform/base/Random.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/widgets/effects/PulseController.h"

namespace tramvik {

void CIndustrialZoneController::Construct(Container& container) {
    progressManager = container.Resolve<CPlayerDataProgressManager>();
    PlayerDataFactoriesManager = container.Resolve<CPlayerDataFactoriesManager>();
    GameModeManager = container.Resolve<CGameModeManager>();
    MenuManagerCity = container.Resolve<CMenuManagerCity>();
    PulseController = container.Resolve<CPulseController>();
    assetsPool = container.Resolve<CAssetsPool>();
    buildingBatcher = container.Resolve<CCityBuildingBatcher>();
}

void CIndustrialZoneController::Init() {
    FillEmptySlotsWithConstructionSites();
    CBaseGame::Instance().SceneManager->OnLoadingDone +=
        Bind(this, [this](EGameMode mode, EContinent) { OnLoadingDone(mode); });
    progressManager->OnSeenLevelChanged += Bind(this, &CIndustrialZoneController::OnLevelUp);
}

Vec3 CIndustrialZoneController::GetFactoryPosition(EFactoryBuildingId factory) const {
    const auto* config = CResources::Instance().Factories.GetConfig(factory, false);
    const CFactorySlot* slot = config ? CFactorySpots::Find(config->factorySlot) : nullptr;
    return slot ? slot->Position : Vec3(0);
}

void CIndustrialZoneController::FillEmptySlotsWithConstructionSites() {
    constexpr int siteLooks = 6;
    // The fixed seed gives each slot the same site look in every session.
    Random random(42);
    for (const CFactorySlot& slot : CFactorySpots::FactoryPositions()) {
        // This is `None` for a slot without a factory. The site is still built, but its click
        // finds no configuration.
        const EFactoryBuildingId factory = CFactorySpots::GetFactory(slot.FactorySlot);
        auto& site = CFactoryBuildingController::BuildConstructionSite(Object().CreateChild("ConstructionSite"),
                                                                       random.Next(siteLooks));
        site.GetTransform().SetPosition(slot.Position);
        Show(site, factory);
        // Filed under the factory that will replace it, so that `SpawnFactory` can find the site
        // by id.
        spawnedConstructionSites.Set(factory, site);
    }
}

// Shared by sites and factories. The id and zone are set first, then the building is switched on
// and handed to the batcher.
void CIndustrialZoneController::Show(CFactoryBuildingController& building, EFactoryBuildingId factory) {
    building.Init(*this, factory);
    building.BatchBase->SetState(true);
    buildingBatcher->AddBuilding(*building.BatchBase, true);
}

void CIndustrialZoneController::OnLoadingDone(EGameMode gameMode) {
    if (gameMode == EGameMode::City) {
        // Catches up on levels gained while another mode was active, as `OnLevelUp` skips those.
        SpawnFactoriesUpToLevel(progressManager->Level());
    }
}

void CIndustrialZoneController::OnLevelUp(int level) {
    // Outside the city nothing is spawned and `lastSeenLevel` stays where it is, so no level is
    // lost.
    if (GameModeManager->ActiveGameMode() == EGameMode::City) {
        SpawnFactoriesUpToLevel(level);
    }
}

void CIndustrialZoneController::SpawnFactoriesUpToLevel(int level) {
    while (lastSeenLevel < level) {
        // The counter rises before the lookup, so each level is asked for once. With -1 and a
        // level of 2, the loop handles 0, 1 and 2; a second call with 2 does nothing.
        for (const EFactoryBuildingId factory : CConfigStatic::Factories().GetFactoriesOnLevel(++lastSeenLevel)) {
            // A factory listed on more than one level is spawned only the first time.
            if (spawnedFactories.Add(factory)) {
                SpawnFactory(factory);
            }
        }
    }
}

void CIndustrialZoneController::SpawnFactory(EFactoryBuildingId factory) {
    const CConfigFactory& config = CResources::Instance().Factories[factory];
    if (!config.inGameBuilding.IsAssigned()) {
        CDebug::LogError(Format("{0} has no model in its bundle", factory));
    }
    if (const auto site = spawnedConstructionSites.GetOr(factory)) {
        spawnedConstructionSites.Remove(factory);
        // The batcher has to let go of the site before its object is destroyed, or it would keep a
        // building that no longer exists.
        buildingBatcher->RemoveBuilding(*site->BatchBase);
        site->Object().Destroy();
    }
    const CFactorySlot* slot = CFactorySpots::Find(config.factorySlot);
    if (!slot) {
        CDebug::LogError(Format("There is no spot {0} for a factory, so it is not shown", config.factorySlot));
        // The site is already gone by now, and no spawn is reported, so the factory gets no name
        // tag either.
        return;
    }

    auto& asset = Object().CreateChild(EnumName(factory)).Add<CAsyncAsset>(config.inGameBuilding);
    asset.GetTransform().SetPosition(slot->Position);
    asset.Init(*assetsPool);
    // Loading may finish later, so the callback holds the id by value and a pointer into the
    // static slot table, not the local configuration reference.
    asset.DoLoad(Bind(this, [this, factory, slot](GameObject& holder) {
        // Inactive children are searched too, so the controller is found even if the model has not
        // been switched on.
        Show(*holder.FindInChildren<CFactoryBuildingController>(Inactive::Include), factory);
        // Reported only after the factory is shown, with the tag's own position and not that of
        // the building.
        PlayerDataFactoriesManager->CallOnFactorySpawned(factory, slot->NameTagPosition);
    }));
}

} // namespace tramvik
