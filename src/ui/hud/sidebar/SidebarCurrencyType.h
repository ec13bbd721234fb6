#pragma once

#include "playerdata/rewards/ParticleSourcePositions.h"

namespace tramvik {

/// What an item of the currencies sidebar shows.
// clang-format off
TRAMVIK_ENUM(ESidebarCurrencyType, int,
    None = 0, SoftCurrency = 1, HardCurrency = 2, SoftKey = 3, HardKey = 4, Screw1 = 5, Screw2 = 6, Screw3 = 7,
    Screw4 = 8, Screw5 = 9, TransportToken = 10, LeagueCoins = 11, EventToken = 12, SkipItToken = 13,
    MiniGameHammer = 14, Dispatcher = 15, LeaguePoints = 16, Frame = 17, Materials = 18, Avatar = 19,
    MaterialsGrouped = 20, WeekendCityBuildingPoint = 21, WeekendLevelUpPoint = 22, GenericCurrency = 23,
    MiniGameDrill = 24, MiniGameBomb = 25, MiniGameLightning = 26, TradeCoin = 27, MiniGameMiningDrill = 28,
    MiniGameMiningDynamite = 29, MiniGameMiningPickaxe = 30, DeliveryNegotiationPatience = 31,
    StandaloneMiniGameToken = 32)
// clang-format on

struct SSidebarKind {
    /// Throws for `None` and `GenericCurrency`.
    static const SSidebarKind& Of(ESidebarCurrencyType type);
    static std::span<const SSidebarKind> All();

    ESidebarCurrencyType type;
    ECurrency currency;
    EParticleModule particles;
    /// The emoji of the place where it is kept; null for the running live event's button.
    const char* home;
};

} // namespace tramvik
