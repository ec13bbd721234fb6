#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How hard a material is to come by. Mail, special items and evolution items have no difficulty.
TRAMVIK_FLAGS(EObtainingDifficultyMaterial, int,
    None = 0,
    Raw = 1,
    Easy = 2,
    Medium = 4,
    Hard = 8,
    VeryHard = 16,
    All = -1)

} // namespace tramvik
