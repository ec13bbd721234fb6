#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// A place for one vehicle, with the masks that the vehicle must match.
struct CConfigStaticCargoTerminalMaterialSlot {
    ETransportType SuitableVehicleTypes = ETransportType::None;
    ERarity Rarity = ERarity::None;
    /// No currency for a slot that is open from the start.
    SCurrency UnlockPrice = {};
};

/// One raw material that the terminal yields.
struct CConfigStaticCargoTerminalMaterial {
    EMaterialId MaterialId = EMaterialId::None;
    ERegion MaterialRegion = ERegion::None;
    int UnlockLevel = 0;
    /// From one claim to the next.
    std::int64_t CooldownInSecs = 0;
    std::vector<CConfigStaticCargoTerminalMaterialSlot> Slots;

    int MaxSlots() const { return static_cast<int>(Slots.size()); }
    const CConfigStaticCargoTerminalMaterialSlot& GetSlot(int index) const { return Slots.at(index); }
};

/// The cargo terminal's materials with their vehicle slots, and its prices.
class CConfigStaticCargoTerminal {
public:
    struct CTutorialData {
        EVehicleId Vehicle;
        ERegion VehicleRegion;
        EMaterialId CargoTerminalMaterialId;
        int CargoTerminalSlotIndex;
    };

    /// The slots of a full row.
    static constexpr int CountSlots = 8;
    static constexpr int ShowMaterialsUnlockLevel = 60;
    static constexpr int UnlockLevel = 70;
    /// The percentage of the assigned vehicles' capacity that a claim yields.
    static constexpr int VehicleCapacityRatio = 50;
    /// The vehicle that the tutorial gives and assigns; it cannot be taken out again.
    static constexpr CTutorialData TutorialVehicleOnly{EVehicleId::LX4Heavy, ERegion::Region1, EMaterialId::Coal, 1};

    const SCurrency UnAssignVehiclePrice{ECurrency::HardCurrency, 2};

    CConfigStaticCargoTerminal();

    const std::vector<CConfigStaticCargoTerminalMaterial>& Materials() const { return materials; }
    /// Throws for a material that is not raw.
    const CConfigStaticCargoTerminalMaterial& GetMaterial(EMaterialId materialId) const;
    static SCurrency GetMaterialSpeedupPrice(std::int64_t seconds, int vehiclesAssignedToMaterialCount);

private:
    std::vector<CConfigStaticCargoTerminalMaterial> materials;
};

} // namespace tramvik
