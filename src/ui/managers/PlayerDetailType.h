#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The competition whose leaderboard a player's profile is opened from.
TRAMVIK_ENUM(EPlayerDetailType, int, None = 0, League = 1, LiveEvent = 2, WeekendMiniEvent = 3, StandaloneMiniGame = 4)

} // namespace tramvik
