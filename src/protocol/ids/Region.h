#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// World-map regions.
TRAMVIK_ENUM(ERegion, int,
    None = 0,
    Region1 = 1,
    Region2 = 2,
    Region3 = 3,
    Region4 = 4,
    Region5 = 5,
    Region6 = 6,
    Region7 = 7,
    Region8 = 8,
    Region9 = 9)

} // namespace tramvik
