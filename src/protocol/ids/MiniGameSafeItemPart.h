#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Which part of a multi-cell item a safe's cell holds.
TRAMVIK_ENUM(EMiniGameSafeItemPart, int,
    None = 0,
    Part1 = 1,
    Part2 = 2,
    Part3 = 3,
    Part4 = 4,
    Part5 = 5,
    Part6 = 6)

} // namespace tramvik
