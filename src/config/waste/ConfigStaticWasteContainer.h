#pragma once

#include "protocol/ids/Region.h"
#include "protocol/ids/WasteContainerReward.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <vector>

namespace tramvik {

/// One weighted reward of a container: either a currency or a material.
struct CConfigStaticWasteContainerReward {
    CConfigStaticWasteContainerReward(ECurrency currency, int amount, int weight)
        : Currency{currency, amount}, WeightedProbability(weight) {}
    CConfigStaticWasteContainerReward(EMaterialId material, int amount, int weight)
        : Material{material, amount}, WeightedProbability(weight) {}

    /// The amount granted in the region. Special items do not scale.
    int GetRewardValue(ERegion highestUnlockedRegion) const;

    /// The position in its preset, from 1. The player's data stores it as the won reward.
    int Id = 0;
    SCurrency Currency;
    SMaterial Material;
    int WeightedProbability = 0;
};

/// A container's preset: three rewards, of which one is won.
struct CConfigStaticWasteContainerRewardConfig {
    EWasteContainerReward Id = EWasteContainerReward::None;
    int RequiredLevel = 0;
    std::vector<CConfigStaticWasteContainerReward> Rewards;

    const CConfigStaticWasteContainerReward& GetRandomReward() const;
    const CConfigStaticWasteContainerReward* GetReward(int rewardId) const;
    std::vector<const CConfigStaticWasteContainerReward*> GetAllOtherRewards(int exceptRewardId) const;
    /// Writes the rewards with their design values to the log.
    void WriteDesignReport() const;
};

/// The limits and the reward presets of waste containers.
class CConfigStaticWasteContainer {
public:
    static constexpr int RequiredPlayerLevel = 7;
    static constexpr int MaxWasteContainersPerDay = 10;
    static constexpr int MaxActiveWasteContainers = 5;
    static constexpr int ContainerInsteadOfEveryNthWasteDump = 2;

    CConfigStaticWasteContainer();

    const CConfigStaticWasteContainerRewardConfig* GetReward(EWasteContainerReward id) const;
    bool CanGetContainerReward(int playerLevel) const;
    std::vector<const CConfigStaticWasteContainerRewardConfig*> GetAllRewardsByLevel(int playerLevel) const;
    /// Null when the level has no preset.
    const CConfigStaticWasteContainerRewardConfig* GetRandomReward(int playerLevel) const;
    /// Silent unless designer logging is on.
    void GameDesignLog() const;

private:
    static std::vector<CConfigStaticWasteContainerRewardConfig> MakeRows();

    std::vector<CConfigStaticWasteContainerRewardConfig> presets;
};

} // namespace tramvik
