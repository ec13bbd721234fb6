#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The visual variants of a city building.
TRAMVIK_ENUM(ECityBuildingVariant, int,
    None = 0,
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
    F = 6,
    Shadow = 1000)

} // namespace tramvik
