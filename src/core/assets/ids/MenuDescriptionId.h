#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The pages that explain a feature in three pictures.
// clang-format off
TRAMVIK_ENUM(EMenuDescriptionId, int,
    None = 0,
    CityBuilding = 1,
    VehicleRepair = 2,
    WarehouseIncrease = 3,
    Rarity = 4,
    SupportBuilding = 5,
    VehicleRegion = 6,
    League = 7,
    Merging = 8,
    Evolution = 9,
    BoostedRarity = 10,
    Hyperloop = 11,
    MiniGame_Safes = 12,
    CargoTerminal = 13,
    MiniGame_Mining = 14,
    MiniGame_DeliveryNegotiation = 15)
// clang-format on

} // namespace tramvik
