#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the vehicle-upgrade tutorial.
TRAMVIK_ENUM(ETutorialStateVehicleUpgrade, int,
    None = 0,
    Started = 1,
    Done = 1000000)

} // namespace tramvik
