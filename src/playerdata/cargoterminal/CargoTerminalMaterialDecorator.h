#pragma once

#include "platform/base/Lists.h"
#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"
#include "platform/json/Nullable.h"
#include "playerdata/cargoterminal/CargoTerminalSlotDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CCargoTerminalMaterialDecorator;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
struct CConfigStaticCargoTerminalMaterial;

/// One material of the terminal: what its parked vehicles bring, and when.
class CCargoTerminalMaterialDecorator final : public Trackable {
public:
    static constexpr float VehicleCapacityRatio = 0.5f;

    CCargoTerminalMaterialDecorator(std::shared_ptr<CCargoTerminalMaterial> material,
                                    CPlayerDataManagerFacade& managerFacade);

    void CreateSlotDecorators();

    const CConfigStaticCargoTerminalMaterial& ServerCfg() const;
    EMaterialId MaterialId() const { return Data->Id; }
    int SlotsCount() const { return CountOf(slotDecorators); }
    const std::shared_ptr<CCargoTerminalSlotDecorator>& GetSlot(int index) const { return slotDecorators.at(index); }
    const ItemList<CCargoTerminalSlotDecorator>& GetSlots() const { return slotDecorators; }

    bool IsUnlocked() const;
    std::int64_t LastClaimTime() const { return Data->LastClaimTime; }
    std::int64_t NextClaimTime() const;
    bool IsClaimReady() const;
    int MaterialAmountForClaim() const;
    SCurrency SpeedupPrice() const;

    int AssignedVehiclesCount() const;
    bool IsVehicleAssigned(EVehicleId vehicle) const;
    Nullable<CPlayerDataVehicleDecorator> GetAssignedVehicle(EVehicleId vehicle) const;
    /// The idle vehicles that may be parked there, best first.
    ItemList<CPlayerDataVehicleDecorator> GetSlotAvailableVehicles(int slotIndex) const;

    const std::shared_ptr<CCargoTerminalMaterial> Data;

private:
    void CreateSlotDecorator(const std::shared_ptr<CCargoTerminalSlot>& slot);

    Ref<CPlayerDataManagerFacade> facade;
    ItemList<CCargoTerminalSlotDecorator> slotDecorators;
};

} // namespace tramvik
