#pragma once

#include "config/materials/ObtainingDifficultyMaterial.h"
#include "platform/base/OrderedSet.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/MaterialAmount.h"
#include "protocol/values/MinMax.h"

#include <memory>
#include <variant>
#include <vector>

namespace tramvik {

/// A price in a currency.
struct CCityBuildingUpgradeCurrency {
    ECurrency Id = ECurrency::None;
    int RequiredValue = 0;
};

/// Another building that the player must own at this level or a higher one.
struct CCityBuildingUpgradeCurrencyBuilding {
    ECityBuildingId RequiredBuilding = ECityBuildingId::None;
    int RequiredValue = 0;
};

/// A player level that must have been reached.
struct CCityBuildingUpgradeCurrencyProfileLevel {
    int RequiredValue = 0;
};

/// All that decides which materials an upgrade asks for; the server draws the same from the same.
struct SBuildingUpgradeSeed {
    /// The server's id of the building.
    int BuildingGuid = 0;
    int PlayerLevelWhileBuildingUpgradeBecomesAvailable = 0;
    /// The level that the upgrade leads to.
    int BuildingLevel = 0;
};

/// A price in a material that is drawn for each building and level.
class CCityBuildingUpgradeCurrencyMaterialBase {
public:
    virtual ~CCityBuildingUpgradeCurrencyMaterialBase() = default;

    /// `None` when nothing is asked for this time. `bannedMaterials` are those of the level's earlier requirements.
    virtual EMaterialId GetMaterialId(const SBuildingUpgradeSeed& seed,
                                      const OrderedSet<EMaterialId>& bannedMaterials) const = 0;
    virtual int GetMaterialValue(const SBuildingUpgradeSeed& seed) const = 0;
};

using CityBuildingMaterialRequirement = std::shared_ptr<const CCityBuildingUpgradeCurrencyMaterialBase>;
using CityBuildingRequirement =
    std::variant<CCityBuildingUpgradeCurrency, CityBuildingMaterialRequirement, CCityBuildingUpgradeCurrencyBuilding,
                 CCityBuildingUpgradeCurrencyProfileLevel>;

/// What the upgrade to one level costs and needs.
struct CCityBuildingRequirements {
    /// Every requirement, in display order. The lists below hold the same by kind.
    std::vector<CityBuildingRequirement> allCurrencies;
    std::vector<CCityBuildingUpgradeCurrency> currencies;
    std::vector<CityBuildingMaterialRequirement> materials;
    std::vector<CCityBuildingUpgradeCurrencyBuilding> buildings;
    std::vector<CCityBuildingUpgradeCurrencyProfileLevel> levels;

    /// The materials that this upgrade of this building asks for, all different.
    std::vector<SMaterial> DrawMaterials(const SBuildingUpgradeSeed& seed) const;

    void AddSoftCurrency(int amount);
    void AddBuilding(ECityBuildingId building, int level);
    void AddPlayerLevel(int level);
    void AddMaterial(EObtainingDifficultyMaterial difficulty, SMinMax amount);
    void AddSpecialItem(double generationChance, SMinMax amount);
};

} // namespace tramvik
