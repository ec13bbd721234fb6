#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kinds of cell on the mining board.
TRAMVIK_ENUM(EMiningCellType, int,
    None = 0,
    Clay = 1,
    GoldenVein = 2,
    Rock = 3,
    DurableRock = 4,
    RandomReward = 5,
    ExplosionGas = 6)

} // namespace tramvik
