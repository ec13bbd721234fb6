#pragma once

#include "protocol/ids/Currency.h"

#include <vector>

namespace tramvik {

TRAMVIK_ENUM(ELuckyWheelRewardType, int, None = 0, Boost = 1, Currency = 2)

/// What a slot of the lucky wheel holds. Rows are told apart by their address.
struct CConfigLuckyWheelReward {
    /// The weight with which a spin lands on it.
    float GetRarityDropChance() const;

    ELuckyWheelRewardType Type = ELuckyWheelRewardType::None;
    ECurrency Currency = ECurrency::None;
    /// The multiplier of a boost, or the amount of a currency.
    int Value = 0;
    /// The weight with which it is put on the wheel.
    int DropRate = 0;
    /// Shown on the wheel, but never landed on.
    bool IsBlocked = false;
    /// Its design value: the higher, the more rarely a spin lands on it.
    float Rarity = 0.0f;
};

/// One day of the lucky wheel, decided in advance.
class CConfigLuckyWheelPreset {
public:
    using Rewards = std::vector<const CConfigLuckyWheelReward*>;

    CConfigLuckyWheelPreset(Rewards wheelItems, Rewards swapItems, std::vector<int> rewardIndices);

    /// The slots before the first spin.
    const Rewards& GetItems() const { return wheelItems; }
    /// What refills the winning slot after each spin.
    const Rewards& GetSwapItems() const { return swapItems; }

    /// What a spin (from 0) wins, and its slot. Past the day's spins it is an empty reward on slot 0.
    const CConfigLuckyWheelReward& GetReward(int executedSpin, int& rewardIndex) const;
    /// Throws past the day's spins.
    const CConfigLuckyWheelReward& GetSwapItem(int executedSpin, int& swapIndex) const;

private:
    Rewards wheelItems;
    Rewards swapItems;
    std::vector<int> rewardIndices;
    Rewards rewards;
};

} // namespace tramvik
