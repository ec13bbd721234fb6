#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

// clang-format off
/// The result of dispatching, collecting or speeding up a trip, and of buying a factory's queue slot.
TRAMVIK_ENUM(EDispatcherErrorState, int,
    None = 0,
    NotEnoughPlayerMaterial = 1,
    EverythingOk = 2,
    NotEnoughDispatchers = 3,
    WarehouseFull = 4,
    NotEnoughHc = 5,
    MaterialFullyTransported = 6,
    SpeedUpTooLate = 7,
    MaxVehiclesInActionReached = 8,
    VehicleIsAlreadyUsed = 9,
    VehicleIsBroken = 10,
    WrongDispatcherStatus = 11)
// clang-format on

} // namespace tramvik
