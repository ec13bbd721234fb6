#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Economy buildings hold population and yield mail, support buildings boost those around them, and vehicle
/// buildings are the four transport hubs. Basic and inventory buildings are the city's services.
TRAMVIK_ENUM(ECityBuildingType, int,
    None = 0,
    Basic = 1,
    Economy = 2,
    Support = 3,
    Inventory = 4,
    Vehicle = 5)

} // namespace tramvik
