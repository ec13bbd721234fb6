#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// A season's featured premium reward.
TRAMVIK_ENUM(ETransportPassFirstPremiumRewardId, int,
    None = 0,
    Princess = 1,
    SuperLiner = 2,
    LegendaryVehicleBox = 3,
    BuildingThePearl = 4,
    BuildingDubaiTower = 5)

} // namespace tramvik
