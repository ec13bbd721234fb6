#pragma once

#include "config/regions/ConfigStaticRegions.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MinMax.h"

#include <string>
#include <vector>

namespace tramvik {

/// How a repair is priced in a region after some number of repairs there.
struct CConfigVehicleRepairPrice {
    ERegion Region = ERegion::None;
    /// The repair counts that the row applies to. A negative maximum marks the region's fallback, its last row.
    SMinMax MaxRepairsCountUntilConfigIsValid;
    SCurrency StaticCurrencyPrice;
    /// How many different repair items are asked for.
    int RequiredMaterialsCount = 0;
    SMinMax RequiredMaterialsAmount;
};

struct SMaterialToRepair {
    EMaterialId Material = EMaterialId::None;
    int Count = 0;

    std::string ToString() const;
    bool operator==(const SMaterialToRepair&) const = default;
};

struct SVehicleRepairPrice {
    SCurrency StaticCurrencyPrice;
    std::vector<SMaterialToRepair> Materials;
};

/// The wear of a trip and the price of a repair.
class CConfigStaticVehicleReliability {
public:
    static constexpr double ReliabilityDecreasePerTripForMaterial = 0.01;
    /// Below this player level, trips cause no wear.
    static constexpr int VehicleReliabilityUnlockLevel = CConfigStaticRegions::Region2OpenLevel;

    CConfigStaticVehicleReliability();

    /// `vehicleRepairsCount` counts the player's repairs so far in the vehicle's region.
    const CConfigVehicleRepairPrice* GetConfig(int vehicleRepairsCount, ERegion vehicleRegion) const;
    /// The server draws the same items from the same arguments.
    SVehicleRepairPrice GetRepairPrice(int vehicleRepairsCount, EVehicleId vehicleId, ERegion vehicleRegion,
                                       int playerRandomSeed) const;
    /// Before evolution bonuses.
    double GetReliabilityDecreaseAmountPerTrip(ERegion vehicleRegion, bool isGoingForMaterial,
                                               EContractType contractType) const;

private:
    std::vector<CConfigVehicleRepairPrice> configs;
};

} // namespace tramvik
