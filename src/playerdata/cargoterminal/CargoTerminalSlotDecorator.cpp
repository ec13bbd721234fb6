#include "playerdata/cargoterminal/CargoTerminalSlotDecorator.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/SlotIndex.h"
#include "platform/json/Nullable.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

CCargoTerminalSlotDecorator::CCargoTerminalSlotDecorator(const CPlayerDataProgressManager& progress,
                                                         std::shared_ptr<CCargoTerminalSlot> slot,
                                                         CCargoTerminalMaterialDecorator& parentMaterial)
    : ParentMaterial(parentMaterial), Data(std::move(slot)), progressManager(progress) {
    if (!IsVehicleAssigned()) {
        return;
    }
    if (const Nullable<CPlayerDataVehicleDecorator> vehicle = parentMaterial.GetAssignedVehicle(VehicleId())) {
        vehicle->SetStateOnCargoTerminalVehicleProcessed(true);
    } else {
        CDebug::LogError(Format("The cargo terminal holds {0}, which the player does not own", VehicleId()));
        Data->SetVehicle(EVehicleId::None);
    }
}

SCurrency CCargoTerminalSlotDecorator::UnlockPrice() const {
    return CConfigStatic::Regions().GetModifiedSpendCurrency(ServerCfg().UnlockPrice,
                                                             progressManager->LastRegionSeen());
}

const CConfigStaticCargoTerminalMaterialSlot& CCargoTerminalSlotDecorator::ServerCfg() const {
    return ParentMaterial->ServerCfg().GetSlot(SlotIndex());
}

ItemList<CPlayerDataVehicleDecorator> CCargoTerminalSlotDecorator::AvailableVehicles() const {
    return ParentMaterial->GetSlotAvailableVehicles(SlotIndex());
}

bool CCargoTerminalSlotDecorator::IsTutorialVehicleOnly() const {
    constexpr auto& tutorial = CConfigStaticCargoTerminal::TutorialVehicleOnly;
    return VehicleId() == tutorial.Vehicle && ParentMaterial->MaterialId() == tutorial.CargoTerminalMaterialId &&
           ParentMaterial->ServerCfg().MaterialRegion == tutorial.VehicleRegion;
}

} // namespace tramvik
