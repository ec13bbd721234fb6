/*
 * Turns the integer weights of a crate's rarities into drop chances, each weight times the
 * reciprocal of their sum, and sorts them by rarity.
 */
#include "config/rewards/RewardData.h"

#include <algorithm>

namespace tramvik {

CRewardGenerated::CRewardGenerated(ERewardId id, const std::vector<CRarityBasedReward>& rarityChances)
    : CRewardDataBase(id, ERewardVisualId::Crate, false) {
    float totalWeight = 0.0f;
    for (const CRarityBasedReward& chance : rarityChances) {
        totalWeight += static_cast<float>(chance.priority);
    }
    // The reciprocal is a float, as on the server.
    const double chancePerWeight = 1.0f / totalWeight;
    // Weights 3 and 1 give 0.75 and 0.25.
    for (const CRarityBasedReward& chance : rarityChances) {
        sortedRarities.push_back({chance.rarity, chance.priority * chancePerWeight});
    }
    std::ranges::sort(sortedRarities, {}, &SGeneratedRarity::rarity);
}

} // namespace tramvik
