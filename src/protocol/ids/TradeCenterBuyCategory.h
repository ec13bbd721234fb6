#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The sections of the trade center's offers to buy.
TRAMVIK_ENUM(ETradeCenterBuyCategory, int,
    None = 0,
    Screws = 1,
    Boxes = 2,
    Event = 3,
    DailyOffer = 4)

} // namespace tramvik
