#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// What a special item is for; ordinary materials have none.
TRAMVIK_ENUM(ESpecialItemType, int,
    None = 0,
    WarehouseIncreaseItem = 1,
    CityExpansionsItem = 2,
    VehicleRepairItem = 3,
    BuildingUpgrade = 4,
    Evolution = 5)

} // namespace tramvik
