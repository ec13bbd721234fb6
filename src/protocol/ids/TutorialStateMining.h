#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the mining tutorial.
TRAMVIK_ENUM(ETutorialStateMining, int,
    None = 0,
    ClaimPickaxes = 1,
    RevealGold = 2,
    ShowRewards = 3,
    Done = 1000000)

} // namespace tramvik
