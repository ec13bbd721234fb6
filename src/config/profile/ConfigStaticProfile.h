#pragma once

#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <vector>

namespace tramvik {

struct CMaterialLevelReward {
    EMaterialId Id = EMaterialId::None;
    int Amount = 0;
};

/// What reaching a player level pays. No regional multiplier applies.
struct CConfigStaticLevelReward {
    std::vector<SCurrency> Currencies;
    std::vector<CMaterialLevelReward> Materials = {};
};

/// One level of the warehouse, with what the upgrade to it takes.
struct CConfigStaticWarehouseLevelInfo {
    int Level = 0;
    int Capacity = 0;
    /// In soft currency.
    int Price = 0;
    int PopulationNeeded = 0;
    std::vector<SMaterial> MaterialsNeeded;
};

/// The player's levels with their experience and rewards, and the levels of the warehouse.
class CConfigStaticProfile {
public:
    /// The last level with a reward of its own. Players go on past it.
    static constexpr int MAX_LEVEL = 699;

    CConfigStaticProfile();

    /// The first level that gets the endgame reward.
    int GetLastUniqueLevelReward() const { return MAX_LEVEL + 1; }
    /// Null below level 2.
    const CConfigStaticLevelReward* GetLevelReward(int level) const;
    /// Experience counts within a level, from 0.
    int GetXpNeededForNextLevel(int currentLevel) const;
    /// The unit by which the experience rewards of contracts are scaled.
    int GetXpNeedPerContract(int currentLevel) const;
    int GetLevelInRegion(ERegion region, int currentPlayerLevel) const;

    /// The number of rows, one more than the top level.
    int WarehouseLevels() const;
    /// Null past the top level. The server never grants the last row, so neither does this.
    const CConfigStaticWarehouseLevelInfo* GetWarehouseLevelInfo(int level) const;
    void WarehouseGameDesignLog() const;

private:
    /// The reward of every level from this one up to the next row's.
    struct SLevelRewardRun {
        int FromLevel;
        CConfigStaticLevelReward Reward;
    };

    /// Warehouse levels whose demands rise evenly from the first to the last.
    struct SWarehouseRun {
        int Count;
        int StartPopulation;
        int EndPopulation;
        int StartPrice;
        int EndPrice;
        int FirstMaterialAmount;
        float MaterialsPerLevel;
    };

    void AddLevelRewards();
    void AddWarehouseLevels();
    void AddWarehouseRun(const SWarehouseRun& run);

    std::vector<SLevelRewardRun> levelRewards;
    std::vector<CConfigStaticWarehouseLevelInfo> warehouseLevels;
};

} // namespace tramvik
