#pragma once

#include <cstdint>
#include <memory>

#include "platform/base/Lists.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/SlotIndex.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/logistics/CargoTerminalDto.h"

namespace tramvik {

/// One place where a vehicle can be parked.
struct CCargoTerminalSlot {
    /// Every slot that the server lists is open.
    explicit CCargoTerminalSlot(const CCargoTerminalSlotDto& dto)
        : SlotIndex(dto.Index), VehicleId(dto.VehicleId), IsAvailable(true) {}
    CCargoTerminalSlot(EVehicleId vehicle, int slotIndex) : SlotIndex(slotIndex), VehicleId(vehicle) {}

    void SetVehicle(EVehicleId vehicle) { VehicleId = vehicle; }
    void SetSlotAvailable() { IsAvailable = true; }

    int SlotIndex;
    EVehicleId VehicleId;
    bool IsAvailable = false;
};

/// The slots that bring one material in.
class CCargoTerminalMaterial {
public:
    explicit CCargoTerminalMaterial(const CCargoTerminalMaterialDto& dto);
    explicit CCargoTerminalMaterial(EMaterialId id) : Id(id) {}

    const ItemList<CCargoTerminalSlot>& Slots() const { return slots; }
    const std::shared_ptr<CCargoTerminalSlot>& GetSlot(int index) const { return slots.at(index); }

    /// Leaves one slot at each index up to `lastSlotIndex`, new ones closed. A slot that fits nowhere is logged and
    /// dropped.
    void TryResizeSlots(int lastSlotIndex);
    void SortSlots();
    void UpdateVehicleSlot(int index, EVehicleId vehicle);
    void SetLastClaimTime(std::int64_t clientTime) { LastClaimTime = clientTime; }
    void ResetLastClaimTime() { LastClaimTime = 0; }

    EMaterialId Id;
    /// When the current reload started.
    std::int64_t LastClaimTime = 0;

private:
    ItemList<CCargoTerminalSlot> slots;
};

/// The cargo terminal. It is kept once, so the consistency walk passes it by.
class CPlayerDataCargoTerminal {
public:
    explicit CPlayerDataCargoTerminal(const CCargoTerminalDto& dto);

    int MaterialsCount() const { return CountOf(Materials); }
    std::shared_ptr<CCargoTerminalMaterial> GetOrCreateMaterial(EMaterialId id);

    ItemList<CCargoTerminalMaterial> Materials;
};

/// Every vehicle that is parked in the terminal.
class CPlayerDataCargoTerminalAssignedVehicles {
public:
    CPlayerDataCargoTerminalAssignedVehicles() = default;
    explicit CPlayerDataCargoTerminalAssignedVehicles(const CPlayerDataCargoTerminal& terminal);

    bool Contains(EVehicleId vehicle) const { return assignedVehicles.Contains(vehicle); }
    void TryAddAssignedVehicle(EVehicleId vehicle);
    void RemoveAssignedVehicle(EVehicleId vehicle) { assignedVehicles.Remove(vehicle); }

private:
    OrderedSet<EVehicleId> assignedVehicles;
};

} // namespace tramvik
