#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How a vehicle moves through the scenes.
TRAMVIK_ENUM(ETrafficVehicleType, int, None = 0, Plane = 1, Ship = 2, Truck = 3, Train = 4, Helicopter = 5)

} // namespace tramvik
