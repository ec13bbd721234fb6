#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The ribbon across an offer.
TRAMVIK_ENUM(ERibbonOfferType, int,
    None = 0,
    BestValue = 1,
    MostPopular = 2,
    OnlyOne = 3)

} // namespace tramvik
