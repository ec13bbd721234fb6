/*
 * Finds the repair price row for a region and repair count, draws the items that a repair asks
 * for, and gives the wear of a trip. GetRepairPrice takes its row from GetConfig and seeds a
 * generator of its own from its arguments, so equal arguments give an equal price as long as the
 * tables stay the same. None of these methods changes the config.
 */
#include "config/vehicles/ConfigStaticVehicleReliability.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "platform/base/Lists.h"
#include "platform/base/Numeric.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

constexpr int RepairCountSeedFactor = 97;

} // namespace

std::string SMaterialToRepair::ToString() const {
    return Format("Material: {0}, Count: {1}", Material, Count);
}

const CConfigVehicleRepairPrice* CConfigStaticVehicleReliability::GetConfig(int vehicleRepairsCount,
                                                                            ERegion vehicleRegion) const {
    // The first match in table order wins. A negative maximum matches any count, so such a row
    // must follow the others of its region: with Region1's {60, -1} in front, 3 repairs would cost
    // 100 instead of 40.
    for (const CConfigVehicleRepairPrice& config : configs) {
        const SMinMax& repairs = config.MaxRepairsCountUntilConfigIsValid;
        if (config.Region == vehicleRegion && (repairs.max < 0 || repairs.Contains(vehicleRepairsCount))) {
            return &config;
        }
    }
    LogConfigError("RepairPriceConfig not found for vehicle Repairs:{0} for region:{1}", vehicleRepairsCount,
                   vehicleRegion);
    return nullptr;
}

SVehicleRepairPrice CConfigStaticVehicleReliability::GetRepairPrice(int vehicleRepairsCount, EVehicleId vehicleId,
                                                                    ERegion vehicleRegion, int playerRandomSeed) const {
    const CConfigVehicleRepairPrice& config = RequireRow(GetConfig(vehicleRepairsCount, vehicleRegion), vehicleRegion);
    // Three repairs give 3 * 97 = 291 before the vehicle id is added. The sums wrap because
    // overflow of a signed int is undefined in C++.
    const int repairSeed = WrapAdd(WrapMul(vehicleRepairsCount, RepairCountSeedFactor), static_cast<int>(vehicleId));
    Random random(WrapAdd(repairSeed, playerRandomSeed));
    auto candidates = CConfigStatic::Materials().GetMaterialsBySpecialItemType(ESpecialItemType::VehicleRepairItem);

    SVehicleRepairPrice price{config.StaticCurrencyPrice, {}};
    // Stops early when the candidates run out, so a price can hold fewer items than the row asks
    // for.
    while (CountOf(price.Materials) < config.RequiredMaterialsCount && !candidates.empty()) {
        // The item is drawn before its amount. Swapping the two draws would change the result for
        // the same seed.
        const auto picked = candidates.begin() + random.Next(0, CountOf(candidates));
        const int amount = random.Next(config.RequiredMaterialsAmount.min, config.RequiredMaterialsAmount.max);
        price.Materials.push_back({(*picked)->MaterialId, amount});
        // Erasing the pick keeps the items different, and must come last because it invalidates
        // the iterator.
        candidates.erase(picked);
    }
    return price;
}

double CConfigStaticVehicleReliability::GetReliabilityDecreaseAmountPerTrip(ERegion vehicleRegion,
                                                                            bool isGoingForMaterial,
                                                                            EContractType contractType) const {
    // These trips cost a flat 0.01 in every region, so the region's row is not looked up.
    if (isGoingForMaterial || contractType == EContractType::Vip) {
        return ReliabilityDecreasePerTripForMaterial;
    }
    return CConfigStatic::Regions().RequireRegion(vehicleRegion).VehicleReliabilityDecreasePerTrip;
}

} // namespace tramvik
