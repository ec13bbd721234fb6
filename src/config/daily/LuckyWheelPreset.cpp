/*
 * Plays all spins of the day once, at construction, so that later lookups only index by spin. Swap
 * items and slot indices run in parallel, one entry per spin.
 */
#include "config/daily/LuckyWheelPreset.h"

#include "platform/base/Lists.h"

#include <algorithm>
#include <limits>
#include <utility>

namespace tramvik {

// Rarity 10 weighs 0.1 and rarity 20 weighs 0.05, while a blocked reward weighs nothing.
float CConfigLuckyWheelReward::GetRarityDropChance() const {
    return IsBlocked ? 0.0f : 1.0f / std::max(std::numeric_limits<float>::denorm_min(), Rarity);
}

CConfigLuckyWheelPreset::CConfigLuckyWheelPreset(Rewards wheelItems, Rewards swapItems, std::vector<int> rewardIndices)
    : wheelItems(std::move(wheelItems)), swapItems(std::move(swapItems)), rewardIndices(std::move(rewardIndices)) {
    // Spins change this copy, so the starting slots survive for display. The parameters of the
    // same names are already moved from, hence the explicit member access.
    Rewards wheel = this->wheelItems;
    for (std::size_t spin = 0; spin < this->rewardIndices.size(); ++spin) {
        // Takes the prize out and refills its slot at once, so a later spin on the same slot wins
        // the swap item.
        rewards.push_back(std::exchange(wheel.at(this->rewardIndices[spin]), this->swapItems.at(spin)));
    }
}

const CConfigLuckyWheelReward& CConfigLuckyWheelPreset::GetReward(int executedSpin, int& rewardIndex) const {
    if (executedSpin < 0 || executedSpin >= CountOf(rewards)) {
        static constexpr CConfigLuckyWheelReward nothing;
        rewardIndex = 0;
        return nothing;
    }
    rewardIndex = rewardIndices[executedSpin];
    return *rewards[executedSpin];
}

const CConfigLuckyWheelReward& CConfigLuckyWheelPreset::GetSwapItem(int executedSpin, int& swapIndex) const {
    swapIndex = rewardIndices.at(executedSpin);
    return *swapItems.at(executedSpin);
}

} // namespace tramvik
