#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

/// Names one slot of the cargo terminal, and the vehicle that a call is about.
struct SCargoMaterialSlot {
    SCargoMaterialSlot() = default;
    SCargoMaterialSlot(EMaterialId materialId, int slotIndex) : MaterialId(materialId), SlotIndex(slotIndex) {}
    SCargoMaterialSlot(EMaterialId materialId, EVehicleId vehicleId, int slotIndex)
        : MaterialId(materialId), VehicleId(vehicleId), SlotIndex(slotIndex) {}

    bool IsVehicleAssigned() const { return VehicleId != EVehicleId::None; }

    EMaterialId MaterialId = EMaterialId::None;
    EVehicleId VehicleId = EVehicleId::None;
    int SlotIndex = 0;
};

} // namespace tramvik
