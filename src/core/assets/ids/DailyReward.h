#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The daily-login rewards that have a background of their own.
// clang-format off
TRAMVIK_ENUM(EDailyReward, int,
    None = 0,
    Vigor = 1,
    Horizon = 2,
    EdgeValley = 3,
    AppreciationFreighter150 = 4,
    WhiteHouse = 5,
    LoyaltyExpress365 = 6)
// clang-format on

} // namespace tramvik
