#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Reasons for which a material is spent or gained.
TRAMVIK_ENUM(ESpendMaterialSource, int,
    None = 0,
    ClaimPost = 1,
    BuildingUpgrade = 2,
    DispatcherCollect = 3,
    ContractStory = 4,
    ContractVip = 5,
    ContractCasual = 6,
    EvolveVehicle = 7,
    FactoryRequirement = 8,
    FactoryProduct = 9,
    RepairVehicle = 10,
    DispatcherCollectStoryContract = 11,
    ClaimWasteDumps = 12,
    ClaimWasteContainer = 13,
    BuySpecialItemCityExpansionsForAd = 14,
    BuySpecialItemVehicleRepairForAd = 15,
    BuySpecialItemWarehouseIncreaseForAd = 16,
    BuySpecialItemBuildingsUpgradeForAd = 17,
    BuyFreeLand = 18,
    LevelUp = 19,
    BuyMaterial = 20,
    HyperloopRequirement = 21,
    HyperloopReward = 22,
    Shop = 23,
    EvolutionItemMerge = 24,
    UpgradeWarehouse = 25,
    LeagueShop = 26,
    PopupOffers = 27,
    DispatcherCollectCasualContract = 28,
    DispatcherCollectVipContract = 29,
    DispatcherCollectLeagueContract = 30,
    ShopSpecialOffers = 31,
    FreeLeagueReward = 32,
    TreasureJourney = 33,
    TradeCenter = 34,
    CargoTerminal = 35)

} // namespace tramvik
