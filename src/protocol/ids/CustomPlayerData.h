#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The flags and counters that the server keeps on the client's behalf.
TRAMVIK_ENUM(ECustomPlayerData, int,
    None = 0,
    ComingSoonSeenLevel = 2,
    ScrewBoxUnlockSeen = 3,
    DailyDealsUnlockSeen = 4,
    SpecialOffersUnlockSeen = 5,
    AdvancedVehicleBoxUnlockSeen = 6,
    SpecialItemsBoxUnlockSeen = 7,
    LeagueSeen = 8,
    FirstLeagueLogged = 9,
    WarehouseSpecialItemsUnlockSeen = 10,
    WarehouseEvolutionItemsUnlockSeen = 11,
    LastEventWithSeenLeaderboardRewards = 12,
    DispatcherForAdUnlockSeen = 13,
    LastEventWithSeenLeaderboard = 14,
    SkipItsUnlockSeen = 15,
    LastWeekendEventWithSeenLeaderboardRewards = 16,
    LastWeekendEventWithSeenLeaderboard = 17,
    CargoTerminalInfoSeen = 18,
    StandaloneMiniGameDeliveryNegotiationSeen = 19,
    LastStandaloneMiniGameWithSeenLeaderboardRewards = 20,
    LastStandaloneMiniGameWithSeenLeaderboard = 21,
    CityBuildingHintSeen = 100,
    VehicleRepairHintSeen = 101,
    WarehouseIncreaseHintSeen = 102,
    RarityHintSeen = 103,
    SupportBuildingHintSeen = 104,
    VehicleRegionHintSeen = 105,
    LeagueHintSeen = 106,
    MergingHintSeen = 107,
    EvolutionHintSeen = 108,
    BoostedRarityHintSeen = 109,
    UnseenStashedBuildings = 110,
    HyperloopHintSeen = 111)

} // namespace tramvik
