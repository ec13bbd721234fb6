#pragma once

#include <cstdint>
#include <memory>

#include "platform/base/Lists.h"
#include "platform/base/Ref.h"
#include "platform/base/SlotIndex.h"
#include "platform/base/Trackable.h"
#include "platform/json/Nullable.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CCargoTerminalMaterialDecorator;
class CPlayerDataManagerFacade;
class CPlayerDataProgressManager;
class CPlayerDataVehicleDecorator;
struct CConfigStaticCargoTerminalMaterial;
struct CConfigStaticCargoTerminalMaterialSlot;

/// A slot of the terminal with its price and the vehicles that suit it.
class CCargoTerminalSlotDecorator final : public Trackable {
public:
    /// Marks the slot's vehicle as parked. One that the player does not own is logged and taken out.
    CCargoTerminalSlotDecorator(const CPlayerDataProgressManager& progress, std::shared_ptr<CCargoTerminalSlot> slot,
                                CCargoTerminalMaterialDecorator& parentMaterial);

    const CConfigStaticCargoTerminalMaterialSlot& ServerCfg() const;
    /// Rises with every region that the player sees.
    SCurrency UnlockPrice() const;
    int SlotIndex() const { return Data->SlotIndex; }
    EVehicleId VehicleId() const { return Data->VehicleId; }
    bool IsVehicleAssigned() const { return VehicleId() != EVehicleId::None; }
    bool IsAvailable() const { return Data->IsAvailable; }
    ItemList<CPlayerDataVehicleDecorator> AvailableVehicles() const;
    int AvailableVehiclesCount() const { return CountOf(AvailableVehicles()); }
    bool IsTutorialVehicleOnly() const;

    const Ref<CCargoTerminalMaterialDecorator> ParentMaterial;
    const std::shared_ptr<CCargoTerminalSlot> Data;

private:
    const Ref<const CPlayerDataProgressManager> progressManager;
};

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
