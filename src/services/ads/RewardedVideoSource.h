#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The feature that asked for an ad.
TRAMVIK_ENUM(ERewardedVideoSource, int,
    None = 0,
    DispatcherJacob = 1,
    CityHallClaim = 2,
    DiscardContract = 3,
    ShopVehiclesFreeCrate = 4,
    FactorySpeedUp = 5,
    DailyDealFreeOffer1 = 6,
    BuyMaterial = 7,
    LuckyWheel = 8,
    TransportPassDoubleReward = 9,
    BuySpecialItemCityExpansions = 10,
    ContainerReward = 11,
    BuySpecialItemCityVehicleRepair = 12,
    BuySpecialItemCityWarehouseIncrease = 13,
    BuySpecialItemBuildingsUpgrade = 14,
    EventPassDoubleReward = 15,
    DiscardChallenge = 16,
    LeaguePassDoubleReward = 17,
    TreasureJourney = 18,
    CityHallClaimBonusMail = 19,
    TradeCenter = 20,
    MiniGameSafesMiniReward = 21,
    MiniGameSafesBomb = 22,
    MiniGameMiningMiniReward = 23,
    StandaloneMiniGamePassDoubleReward = 24,
    MiniGamePatienceShop = 25)

} // namespace tramvik
