#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the safes tutorial.
TRAMVIK_ENUM(ETutorialStateSafes, int,
    None = 0,
    ClaimHammers = 1,
    RevealKey = 2,
    ShowRewards = 3,
    Done = 1000000)

} // namespace tramvik
