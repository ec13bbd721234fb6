#pragma once

#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"

#include <vector>

namespace tramvik {

/// The price of one more unit of capacity.
struct CConfigStaticVehicleUpgradeItem {
    int SoftCurrency = 0;
    SCurrency BasicScrews;
    /// `None` for common vehicles. At low capacities it may be a screw with a count of 0.
    SCurrency SecondaryScrew;
};

/// The prices of vehicle upgrades.
class CConfigStaticVehicleUpgrades {
public:
    static constexpr float UpgradeSoftCurrencyBaseCost = 14.0f;
    static constexpr float UpgradeScrewBaseCost = 4.0f;

    /// `upgradeLevel` is the capacity that the step reaches.
    CConfigStaticVehicleUpgradeItem GetVehicleUpgrade(ERarity rarity, int upgradeLevel, ERegion region) const;
    /// The basic screw of the rarity, then its secondary screw if it has one.
    std::vector<ECurrency> GetVehicleCurrencies(ERarity rarity) const;
};

} // namespace tramvik
