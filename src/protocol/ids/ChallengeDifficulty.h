#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How hard a challenge is.
TRAMVIK_ENUM(EChallengeDifficulty, int,
    None = 0,
    Easy = 1,
    Medium = 2,
    Hard = 3)

} // namespace tramvik
