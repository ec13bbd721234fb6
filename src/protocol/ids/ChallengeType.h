#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The period that a challenge belongs to.
TRAMVIK_ENUM(EChallengeType, int,
    None = 0,
    Daily = 1,
    Seasonal = 2,
    Event = 3)

} // namespace tramvik
