#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kinds of rewarded advert.
TRAMVIK_ENUM(EAdType, int,
    None = 0,
    ActivateContract = 1,
    FactorySpeedup = 2,
    DispatcherJacob = 3,
    CityHallClaim = 4,
    CrateOpening = 5,
    DailyDeal = 6,
    BuyMaterial = 7,
    LuckyWheel = 8,
    TransportPassDoubleReward = 9,
    BuySpecialItemCityExpansions = 11,
    BuySpecialItemVehicleRepair = 12,
    BuySpecialItemWarehouseIncrease = 13,
    BuySpecialItemBuildingsUpgrade = 14,
    ContainerReward = 15,
    LiveEventPassDoubleReward = 16,
    EventChallengeDiscard = 17,
    DiscardContract = 18,
    LeaguePassDoubleReward = 19,
    TreasureJourney = 20,
    FreeScrewCrate = 21,
    ChainDeal = 22,
    CityHallClaimMail = 23,
    TradeCenter = 24,
    SafeMiniGame = 25,
    MiningMiniGame = 26,
    StandaloneMiniGamePassDoubleReward = 27)

} // namespace tramvik
