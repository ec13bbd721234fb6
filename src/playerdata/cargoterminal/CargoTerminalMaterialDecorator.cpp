#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "engine/math/Math.h"
#include "platform/base/Format.h"
#include "platform/base/SlotIndex.h"
#include "platform/json/Nullable.h"
#include "playerdata/cargoterminal/CargoTerminalSlotDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehicles.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

CCargoTerminalMaterialDecorator::CCargoTerminalMaterialDecorator(std::shared_ptr<CCargoTerminalMaterial> material,
                                                                 CPlayerDataManagerFacade& managerFacade)
    : Data(std::move(material)), facade(managerFacade) {}

void CCargoTerminalMaterialDecorator::CreateSlotDecorators() {
    for (const auto& slot : Data->Slots()) {
        CreateSlotDecorator(slot);
    }
}

void CCargoTerminalMaterialDecorator::CreateSlotDecorator(const std::shared_ptr<CCargoTerminalSlot>& slot) {
    if (slot->SlotIndex < 0 || slot->SlotIndex >= ServerCfg().MaxSlots()) {
        CDebug::LogError(Format("The cargo terminal has no room for slot {0} of {1}", slot->SlotIndex, MaterialId()));
        return;
    }
    if (ServerCfg().GetSlot(slot->SlotIndex).UnlockPrice.Id == ECurrency::None) {
        slot->SetSlotAvailable();
    }
    slotDecorators.push_back(std::make_shared<CCargoTerminalSlotDecorator>(*facade->Progress, slot, *this));
}

const CConfigStaticCargoTerminalMaterial& CCargoTerminalMaterialDecorator::ServerCfg() const {
    return CConfigStatic::CargoTerminal().GetMaterial(MaterialId());
}

bool CCargoTerminalMaterialDecorator::IsUnlocked() const {
    return facade->Progress->HasReached(ServerCfg().UnlockLevel);
}

std::int64_t CCargoTerminalMaterialDecorator::NextClaimTime() const {
    return LastClaimTime() + ServerCfg().CooldownInSecs;
}

bool CCargoTerminalMaterialDecorator::IsClaimReady() const {
    return CBaseGameShortcut::EpochTime() >= NextClaimTime();
}

int CCargoTerminalMaterialDecorator::MaterialAmountForClaim() const {
    float capacity = 0;
    for (const auto& slot : slotDecorators) {
        if (const auto vehicle = GetAssignedVehicle(slot->VehicleId())) {
            capacity += static_cast<float>(vehicle->GetCurrentCapacity());
        }
    }
    return CMath::FloorToInt(capacity * VehicleCapacityRatio);
}

SCurrency CCargoTerminalMaterialDecorator::SpeedupPrice() const {
    const auto secondsLeft = std::max<std::int64_t>(0, NextClaimTime() - CBaseGameShortcut::EpochTime());
    return CConfigStaticCargoTerminal::GetMaterialSpeedupPrice(secondsLeft, AssignedVehiclesCount());
}

int CCargoTerminalMaterialDecorator::AssignedVehiclesCount() const {
    return static_cast<int>(std::ranges::count_if(slotDecorators, &CCargoTerminalSlotDecorator::IsVehicleAssigned));
}

bool CCargoTerminalMaterialDecorator::IsVehicleAssigned(EVehicleId vehicle) const {
    return std::ranges::any_of(slotDecorators, [&](const auto& slot) { return slot->VehicleId() == vehicle; });
}

Nullable<CPlayerDataVehicleDecorator> CCargoTerminalMaterialDecorator::GetAssignedVehicle(EVehicleId vehicle) const {
    return facade->Vehicles->GetVehicle(vehicle);
}

ItemList<CPlayerDataVehicleDecorator> CCargoTerminalMaterialDecorator::GetSlotAvailableVehicles(int slotIndex) const {
    const CConfigStaticCargoTerminalMaterialSlot& slot = ServerCfg().GetSlot(slotIndex);
    ItemList<CPlayerDataVehicleDecorator> vehicles = facade->Vehicles->GetAllVehicles();
    std::erase_if(vehicles, [&](const auto& vehicle) {
        const CVehicleItem& item = *vehicle->Data;
        const bool suits = vehicle->VehicleRegion() == ServerCfg().MaterialRegion &&
                           HasFlag(slot.SuitableVehicleTypes, item.TransportType) && HasFlag(slot.Rarity, item.Rarity);
        return !suits || !vehicle->IsAvailable() || facade->CargoTerminal->IsVehicleAssignedToCargoMaterial(item.Id);
    });
    std::ranges::stable_sort(vehicles, {}, [](const auto& vehicle) {
        const CVehicleItem& item = *vehicle->Data;
        return std::tuple(-ToUnderlying(item.Rarity), -item.CurrentCapacity.LocalValue, item.TransportType);
    });
    return vehicles;
}

} // namespace tramvik
