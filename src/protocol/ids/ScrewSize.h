#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Size classes of a screw reward.
TRAMVIK_ENUM(EScrewSize, int,
    None = 0,
    S = 1,
    M = 2,
    L = 3,
    XL = 4)

} // namespace tramvik
