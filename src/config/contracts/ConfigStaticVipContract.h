#pragma once

#include "config/contracts/ConfigStaticContractBase.h"
#include "config/materials/SpecialItemType.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <map>

namespace tramvik {

struct SVipContractReward {
    int Xp = 0;
    std::vector<SCurrency> Currencies;
    std::vector<SMaterial> Materials;
};

/// The generated mail contracts, which pay experience and special items.
class CConfigStaticVipContract : public CConfigStaticContractBase {
public:
    static constexpr int VipContractsUnlockLevel = 12;
    static constexpr int VipContractTravelTimeInSecs = 120;
    static constexpr int VipContractEvolutionItemTravelTimeInSecs = 120;
    static constexpr int RewardPerContractSoftCurrency = 120;
    static constexpr int MaxEvolutionItemRewardCount = 1;
    static constexpr int MaxVipContractsWithEvolutionItemPerDay = 5;

    CConfigStaticVipContract();

    /// Any type but Evolution, BuildingUpgrade and VehicleRepairItem is drawn from the last two.
    SVipContractReward GetReward(ERegion playerMaxRegion, int playerLevel, ESpecialItemType type) const;
    /// (1, 1) for a type or region without a range.
    SMinMax GetSpecialItemRewardRange(ESpecialItemType itemType, ERegion maxPlayerRegion) const;

    std::vector<SMaterial> GetRandomEvolutionItems(int count) const;
    std::vector<SMaterial> GetRandomVehicleRepairItems(int count) const;
    std::vector<SMaterial> GetRandomBuildingUpgradeItems(int count) const;
    /// Draws by the special-item rule of the level; empty when there is no rule or it yields no type.
    static std::vector<SMaterial> GetSpecialItems(int playerLevel);
    static std::vector<SCurrency> GetSoftCurrency(ERegion playerMaxRegion);
    static std::vector<SCurrency> GetHardKeyCurrency();

    OrderedMap<EContractPosition, CUnlockContractRequirement> ContractPositionUnlockRequirements;
    /// The same story contracts by region. Those of Region8 stand under Region7, and Region8 has no entry.
    OrderedMap<ERegion, std::vector<EStoryContract>> ContractsPerRegionUnlockRequirements;
    OrderedMap<ESpecialItemType, std::vector<EMaterialId>> SpecialItems;

private:
    void AddUnlockRequirements();
    void AddSpecialItems();
    void AddDifficultyTiers();
    void AddGenerationRows();
    std::vector<SMaterial> GetRandomItems(ESpecialItemType type, int count) const;

    std::map<std::pair<ESpecialItemType, ERegion>, SMinMax> specialItemsRewardRangePerRegion;
};

} // namespace tramvik
