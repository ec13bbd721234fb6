#include "city/factories/IndustrialZoneController.h"

#include "city/buildings/CityBuildingBatcher.h"
#include "city/factories/FactoryBuildingController.h"
#include "city/landscape/CityLayout.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/game/Continent.h"
#include "engine/logging/Debug.h"
#include "game/assets/AssetsPool.h"
#include "game/assets/AsyncAsset.h"
#include "game/assets/Resources.h"
#include "game/assets/configs/ConfigBuildings.h"
#include "game/modes/GameModeManager.h"
#include "game/root/BaseGame.h"
#include "game/scenes/SceneManager.h"
#include "platform/base/Random.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/effects/PulseController.h"
#include "ui/managers/MenuManagerCity.h"

namespace tramvik {

namespace {

using FactorySlot = CConfigFactory::EFactorySlot;

/// Column by column, from the city's approach westwards.
constexpr std::array FactorySlotOrder{FactorySlot::UpperMiddleLeft, FactorySlot::UpperMiddleRight,
                                      FactorySlot::LowerMiddleLeft, FactorySlot::LowerMiddleRight,
                                      FactorySlot::NorthLeft,       FactorySlot::SouthLeft,
                                      FactorySlot::SouthRight,      FactorySlot::BelowUpperMiddle,
                                      FactorySlot::BelowNorth,      FactorySlot::NorthRight};

} // namespace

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
    const auto slot = std::ranges::find(FactorySlotOrder, config ? config->factorySlot : FactorySlot::None);
    const auto index = slot - FactorySlotOrder.begin();
    return slot == FactorySlotOrder.end()
               ? Vec3(0)
               : cityLayout::FirstFactory + cityLayout::FactorySpacing * Vec3(index / 2, 0, index % 2);
}

void CIndustrialZoneController::FillEmptySlotsWithConstructionSites() {
    constexpr int siteLooks = 6;
    Random random(42);
    for (const EFactoryBuildingId factory : EnumValues<EFactoryBuildingId>()) {
        if (GetFactoryPosition(factory) != Vec3(0)) {
            auto& site = CFactoryBuildingController::BuildConstructionSite(Object().CreateChild("ConstructionSite"),
                                                                           random.Next(siteLooks));
            site.GetTransform().SetPosition(GetFactoryPosition(factory));
            Show(site, factory);
            spawnedConstructionSites.Add(factory, site);
        }
    }
}

void CIndustrialZoneController::Show(CFactoryBuildingController& building, EFactoryBuildingId factory) {
    building.Init(*this, factory);
    building.BatchBase->SetState(true);
    buildingBatcher->AddBuilding(*building.BatchBase, true);
}

void CIndustrialZoneController::OnLoadingDone(EGameMode gameMode) {
    if (gameMode == EGameMode::City) {
        SpawnFactoriesUpToLevel(progressManager->Level());
    }
}

void CIndustrialZoneController::OnLevelUp(int level) {
    if (GameModeManager->ActiveGameMode() == EGameMode::City) {
        SpawnFactoriesUpToLevel(level);
    }
}

void CIndustrialZoneController::SpawnFactoriesUpToLevel(int level) {
    while (lastSeenLevel < level) {
        for (const EFactoryBuildingId factory : CConfigStatic::Factories().GetFactoriesOnLevel(++lastSeenLevel)) {
            if (spawnedFactories.Add(factory)) {
                SpawnFactory(factory);
            }
        }
    }
}

void CIndustrialZoneController::SpawnFactory(EFactoryBuildingId factory) {
    constexpr Vec3 nameTagOffset{0, 2.8f, 0};
    const CConfigFactory& config = CResources::Instance().Factories[factory];
    const auto site = spawnedConstructionSites.GetOr(factory);
    if (!config.inGameBuilding.IsAssigned()) {
        CDebug::LogError(Format("Missing data from bundle for Factory {0}", factory));
    }
    if (!site) {
        CDebug::LogError(Format("No factory position found for slot:{0}", config.factorySlot));
        return;
    }
    spawnedConstructionSites.Remove(factory);
    buildingBatcher->RemoveBuilding(*site->BatchBase);
    site->Object().Destroy();

    auto& asset = Object().CreateChild(EnumName(factory)).Add<CAsyncAsset>(config.inGameBuilding);
    asset.GetTransform().SetPosition(GetFactoryPosition(factory));
    asset.Init(*assetsPool);
    asset.DoLoad(
        Bind(this, [this, factory, tagPosition = GetFactoryPosition(factory) + nameTagOffset](GameObject& holder) {
            Show(*holder.FindInChildren<CFactoryBuildingController>(Inactive::Include), factory);
            PlayerDataFactoriesManager->CallOnFactorySpawned(factory, tagPosition);
        }));
}

} // namespace tramvik
