#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The timed boosters of a standalone mini-game.
TRAMVIK_ENUM(EStandaloneMiniGameBooster, int,
    None = 0,
    Capacity = 1,
    Recharge = 2)

} // namespace tramvik
