#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"

#include <algorithm>

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Sort.h"

namespace tramvik {

CCargoTerminalMaterial::CCargoTerminalMaterial(const CCargoTerminalMaterialDto& dto)
    : Id(dto.MaterialId), LastClaimTime(dto.LastReloadStartTime), slots(MakeItems<CCargoTerminalSlot>(dto.Slots)) {}

void CCargoTerminalMaterial::TryResizeSlots(int lastSlotIndex) {
    ItemList<CCargoTerminalSlot> placed(std::max(0, lastSlotIndex + 1));
    for (const auto& slot : slots) {
        const int index = slot->SlotIndex;
        if (index < 0 || index > lastSlotIndex || placed[index]) {
            CDebug::LogError(Format("The cargo terminal has no room for slot {0} of {1}", index, Id));
            continue;
        }
        placed[index] = slot;
    }
    for (int index = 0; index <= lastSlotIndex; ++index) {
        if (!placed[index]) {
            placed[index] = std::make_shared<CCargoTerminalSlot>(EVehicleId::None, index);
        }
    }
    slots = std::move(placed);
}

void CCargoTerminalMaterial::SortSlots() {
    Sort(slots, [](const auto& a, const auto& b) { return Compare(a->SlotIndex, b->SlotIndex); });
}

void CCargoTerminalMaterial::UpdateVehicleSlot(int index, EVehicleId vehicle) {
    if (index < 0 || index >= CountOf(slots)) {
        CDebug::LogError(Format("The cargo terminal has no slot {0} of {1}", index, Id));
        return;
    }
    slots[index]->SetVehicle(vehicle);
}

CPlayerDataCargoTerminal::CPlayerDataCargoTerminal(const CCargoTerminalDto& dto)
    : Materials(MakeItems<CCargoTerminalMaterial>(dto.Materials)) {}

std::shared_ptr<CCargoTerminalMaterial> CPlayerDataCargoTerminal::GetOrCreateMaterial(EMaterialId id) {
    if (const auto held = FindItem(Materials, [&](const auto& material) { return material.Id == id; })) {
        return held;
    }
    return Materials.emplace_back(std::make_shared<CCargoTerminalMaterial>(id));
}

CPlayerDataCargoTerminalAssignedVehicles::CPlayerDataCargoTerminalAssignedVehicles(
    const CPlayerDataCargoTerminal& terminal) {
    for (const auto& material : terminal.Materials) {
        for (const auto& slot : material->Slots()) {
            TryAddAssignedVehicle(slot->VehicleId);
        }
    }
}

void CPlayerDataCargoTerminalAssignedVehicles::TryAddAssignedVehicle(EVehicleId vehicle) {
    if (vehicle != EVehicleId::None) {
        assignedVehicles.Add(vehicle);
    }
}

} // namespace tramvik
