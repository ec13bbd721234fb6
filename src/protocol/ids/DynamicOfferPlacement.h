#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Where a set of dynamic offers is shown.
TRAMVIK_FLAGS(EDynamicOfferPlacement, int,
    None = 0,
    PopupOffer = 1,
    SpecialOffer = 2,
    LiveEventMiniGameBoosters = 4,
    StandaloneMiniGameBoosters = 8,
    All = -1)

} // namespace tramvik
