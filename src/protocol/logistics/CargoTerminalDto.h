#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// One vehicle slot of the cargo terminal.
struct CCargoTerminalSlotDto {
    EVehicleId VehicleId{}; ///< `None` when empty.
    int Index = 0;

    TRAMVIK_MEMBERS(VehicleId, Index)
};

/// The part of the cargo terminal that brings one material in.
struct CCargoTerminalMaterialDto {
    EMaterialId MaterialId{};
    std::vector<CCargoTerminalSlotDto> Slots; ///< Only those that the player may use.
    std::int64_t LastReloadStartTime = 0;     ///< 0 after a speed-up.

    TRAMVIK_MEMBERS(MaterialId, Slots, LastReloadStartTime)
};

/// The cargo terminal.
struct CCargoTerminalDto {
    std::vector<CCargoTerminalMaterialDto> Materials;

    TRAMVIK_MEMBERS(Materials)
};

} // namespace tramvik
