#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Rarity of vehicles and rewards, a flag set.
TRAMVIK_FLAGS(ERarity, int,
    None = 0,
    Common = 1,
    Uncommon = 2,
    Rare = 4,
    Epic = 8,
    Legendary = 16,
    All = 31,
    Top2 = 24,
    Top3 = 28,
    Top4 = 30,
    Low2 = 3,
    Low3 = 7)

} // namespace tramvik
