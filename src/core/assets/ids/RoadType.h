#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The shapes of a road tile.
// clang-format off
TRAMVIK_ENUM(ERoadType, int,
    None = 0,
    Single = 1,
    Straight = 2,
    Turn = 3,
    TShape = 4,
    XShape = 5,
    End = 6,
    StraightZebra = 7,
    StraightDrain = 8)
// clang-format on

} // namespace tramvik
