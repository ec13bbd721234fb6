#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kinds of promotion shown in the city.
TRAMVIK_ENUM(ECityPromotion, int,
    None = 0,
    OfferWall = 1,
    Generic = 2,
    GenericDollars = 3)

} // namespace tramvik
