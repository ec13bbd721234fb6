#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the city-building tutorial.
TRAMVIK_ENUM(ETutorialStateCityBuilding, int,
    None = 0,
    Started = 1,
    RoadBuilded = 2,
    Done = 1000000)

} // namespace tramvik
