#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Store price tiers, named after their price in US dollars. The values are not in price order.
TRAMVIK_ENUM(EInAppPrice, int,
    None = 0,
    Usd3 = 1,
    Usd5 = 2,
    Usd8 = 3,
    Usd10 = 4,
    Usd13 = 5,
    Usd15 = 6,
    Usd17 = 7,
    Usd20 = 8,
    Usd6 = 9,
    Usd9 = 10,
    Usd12 = 11,
    Usd2 = 12,
    Usd25 = 13,
    Usd30 = 14,
    Usd35 = 15,
    Usd40 = 16,
    Usd50 = 17,
    Usd60 = 18,
    Usd45 = 19,
    Usd1 = 20,
    Usd4 = 21,
    Usd100 = 22,
    Usd23 = 23,
    Usd80 = 24,
    Usd120 = 25,
    Usd160 = 26,
    Usd200 = 27)

} // namespace tramvik
