#pragma once

#include "platform/base/Lists.h"
#include "platform/base/Ref.h"
#include "platform/base/SlotIndex.h"
#include "platform/base/Trackable.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminal.h"
#include "playerdata/model/DataCollection.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CCargoTerminalMaterialDecorator;
class CPlayerDataProgressManager;
class CPlayerDataVehicleDecorator;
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

} // namespace tramvik
