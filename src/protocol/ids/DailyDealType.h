#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kinds of daily deal.
TRAMVIK_ENUM(EDailyDealType, int,
    None = 0,
    Screw = 1,
    VehicleBox = 2,
    ScrewBox = 3,
    AdvancedVehicleBox = 4,
    AdvancedScrewBox = 5,
    EpicVehicleBox = 6,
    LegendaryVehicleBox = 7,
    ScrewExchange = 8)

} // namespace tramvik
