#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Currencies and other countable resources; the id of every SCurrency.
TRAMVIK_ENUM(ECurrency, int,
    None = 0,
    HardCurrency = 1,
    SoftCurrency = 2,
    CommonScrew = 3,
    UncommonScrew = 4,
    RareScrew = 5,
    EpicScrew = 6,
    LegendaryScrew = 7,
    SoftKey = 8,
    HardKey = 9,
    TransportToken = 10,
    LeagueCoin = 11,
    EventToken = 12,
    SkipItToken = 13,
    MiniGameSafesHammer = 14,
    TradeCoin = 15,
    MiniGameSafesLightning = 16,
    MiniGameSafesBomb = 17,
    MiniGameSafesDrill = 18,
    MiniGameMiningPickaxe = 19,
    MiniGameMiningDynamite = 20,
    MiniGameMiningDrill = 21,
    DeliveryNegotiationPatience = 22,
    StandaloneMiniGameToken = 23)

} // namespace tramvik
