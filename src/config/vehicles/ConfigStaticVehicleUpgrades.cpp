/*
 * Prices one capacity step of a vehicle in soft currency and up to two kinds of screws.
 * GetVehicleUpgrade takes the modifiers from the region and the screw kinds from the rarity, puts
 * both base costs through the same growth formula, and rounds only at the end.
 * GetVehicleCurrencies reads the same screw table, so the kinds it lists are the kinds that are
 * priced.
 */
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "engine/math/Math.h"

namespace tramvik {

namespace {

struct SUpgradeScrews {
    ERarity Rarity;
    ECurrency Basic;
    ECurrency Secondary;
};

// clang-format off
constexpr SUpgradeScrews UpgradeScrews[] = {
    // rarity, basic screw, secondary screw
    {ERarity::Common,    ECurrency::CommonScrew,   ECurrency::None},
    {ERarity::Uncommon,  ECurrency::CommonScrew,   ECurrency::UncommonScrew},
    {ERarity::Rare,      ECurrency::CommonScrew,   ECurrency::RareScrew},
    {ERarity::Epic,      ECurrency::UncommonScrew, ECurrency::EpicScrew},
    {ERarity::Legendary, ECurrency::UncommonScrew, ECurrency::LegendaryScrew},
};
// clang-format on

constexpr double UpgradeCostGrowthPerLevel = 0.17;
/// Applies outside the first region. A float, as on the server.
constexpr float CommonScrewSurcharge = 1.8f;

/// Prices near a half round like the server's only with the operations in this order.
double UpgradeCost(int upgradeLevel, double baseCost, double regionModificator) {
    // The cost grows linearly with the level. At level 10, base 14 and modifier 1 it is 1.7 * 14 +
    // 14 = 37.8, which the caller rounds to 38.
    const double growth = upgradeLevel * UpgradeCostGrowthPerLevel;
    return (growth * baseCost + baseCost) * regionModificator;
}

} // namespace

CConfigStaticVehicleUpgradeItem CConfigStaticVehicleUpgrades::GetVehicleUpgrade(ERarity rarity, int upgradeLevel,
                                                                                ERegion region) const {
    const CConfigStaticRegionItem& regionRow = CConfigStatic::Regions().RequireRegion(region);
    const SUpgradeScrews& kinds = RequireRow(UpgradeScrews, &SUpgradeScrews::Rarity, rarity);
    const double soft =
        UpgradeCost(upgradeLevel, UpgradeSoftCurrencyBaseCost, regionRow.VehicleUpgradeSoftCurrencyModificator);
    const double screws = UpgradeCost(upgradeLevel, UpgradeScrewBaseCost, regionRow.VehicleUpgradeScrewsModificator);

    // Epic and legendary vehicles have uncommon screws as their basic kind, so they pay no
    // surcharge in any region.
    const bool surcharged = kinds.Basic == ECurrency::CommonScrew && region != ERegion::Region1;
    const double basic = surcharged ? screws * CommonScrewSurcharge : screws;
    // Starts from the count before the surcharge, so 10 screws can become 18 basic ones while the
    // secondary count still builds on 10.
    const double secondary =
        kinds.Secondary == ECurrency::None ? 0.0 : screws * CConfigStatic::Screw().GetScrewsCountMultiplier(rarity);
    return {CMath::RoundToInt(soft),
            {kinds.Basic, CMath::RoundToInt(basic)},
            {kinds.Secondary, CMath::RoundToInt(secondary)}};
}

std::vector<ECurrency> CConfigStaticVehicleUpgrades::GetVehicleCurrencies(ERarity rarity) const {
    const auto* kinds = FindRow(UpgradeScrews, &SUpgradeScrews::Rarity, rarity);
    // An unknown rarity gives an empty list here, while GetVehicleUpgrade requires the row.
    if (!kinds) {
        return {};
    }
    // Keeps the `None` placeholder out of the list, so callers get real currencies only.
    if (kinds->Secondary == ECurrency::None) {
        return {kinds->Basic};
    }
    return {kinds->Basic, kinds->Secondary};
}

} // namespace tramvik
