#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The stage of a building's model. On a level, `None` keeps the stage of the level before.
TRAMVIK_ENUM(EBuildingVisual, int,
    None = 0,
    Visual1 = 1,
    Visual2 = 2,
    Visual3 = 3,
    Visual4 = 4,
    Visual5 = 5,
    Visual6 = 6)

} // namespace tramvik
