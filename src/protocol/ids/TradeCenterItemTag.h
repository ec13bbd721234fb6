#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The label on a trade-center offer.
TRAMVIK_ENUM(ETradeCenterItemTag, int,
    None = 0,
    FirstRewardFree = 1,
    FirstRewardForAd = 2,
    BestDeal = 3)

} // namespace tramvik
