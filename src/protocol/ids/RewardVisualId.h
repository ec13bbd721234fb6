#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How a queued reward is presented.
TRAMVIK_ENUM(ERewardVisualId, int,
    None = 0,
    CurrencyGain = 1,
    Crate = 2)

} // namespace tramvik
