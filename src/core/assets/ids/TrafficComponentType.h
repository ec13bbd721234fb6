#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The wagons and trailers: a flat bed, or one of five trays for bulk.
// clang-format off
TRAMVIK_ENUM(ETrafficComponentType, int,
    None = 0,
    Train_Empty = 1,
    Train_Tray_01 = 2,
    Train_Tray_02 = 3,
    Train_Tray_03 = 4,
    Train_Tray_04 = 5,
    Train_Tray_05 = 6,
    Truck_Empty = 100,
    Truck_Tray_01 = 101,
    Truck_Tray_02 = 102,
    Truck_Tray_03 = 103,
    Truck_Tray_04 = 104,
    Truck_Tray_05 = 105)
// clang-format on

} // namespace tramvik
