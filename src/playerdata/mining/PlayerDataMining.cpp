/*
 * Copies the server's mining record into shared biomes and reward tiers, then lets callers look
 * them up by number and append what is new. Without a record the lists stay empty and the counters
 * keep their defaults.
 */
#include "playerdata/mining/PlayerDataMining.h"

#include <algorithm>

#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "platform/base/Lists.h"

namespace tramvik {

// MaxDurability copies Durability, which works because Durability is declared, and so initialised,
// first.
CPlayerDataMiningCell::CPlayerDataMiningCell(const SMiningCellLayout& place)
    : Type(place.Type), Position(place.Position),
      Durability(CConfigStaticLiveEventMiniGameMining::MaxDurability(place.Type)), MaxDurability(Durability),
      IsDungeon(place.IsDungeon), ContentSeed(place.ContentSeed), VideoSeed(place.VideoSeed) {}

CPlayerDataMining::CPlayerDataMining(const Nullable<CMiningMiniGameDto>& dto) {
    if (!dto) {
        return;
    }
    biomes = MakeItems<CPlayerDataMiningBiome>(dto->Biomes);
    for (const CMiningMiniGameRewardTierDto& tier : dto->RewardTiers) {
        rewardTiers.push_back(Nullable(CPlayerDataMiningRewardTier{tier.Tier, tier.IsCompleted, tier.IsClaimed}));
    }
    // PopulateMissingRewardTiers takes the last tier as the highest, so the order matters.
    std::ranges::stable_sort(rewardTiers, {}, &CPlayerDataMiningRewardTier::Tier);
    CurrentTier = dto->CurrentTier;
    CountGold = dto->CountGold;
}

Nullable<CPlayerDataMiningBiome> CPlayerDataMining::GetBiome(int index) const {
    return FindItem(biomes, [&](const auto& biome) { return biome.Index == index; });
}

Nullable<CPlayerDataMiningRewardTier> CPlayerDataMining::GetRewardTier(int tier) const {
    return FindItem(rewardTiers, [&](const auto& each) { return each.Tier == tier; });
}

void CPlayerDataMining::PopulateMissingRewardTiers(int maxRewardTier) {
    // Holding tiers 1 and 2 with a maximum of 5 adds 3, 4 and 5.
    for (int tier = rewardTiers.empty() ? 1 : rewardTiers.back()->Tier + 1; tier <= maxRewardTier; ++tier) {
        rewardTiers.push_back(Nullable(CPlayerDataMiningRewardTier{.Tier = tier}));
    }
    // Caps the current tier at the number held: 6 becomes 5 when there are five.
    CurrentTier = std::min(CurrentTier, CountOf(rewardTiers));
}

void CPlayerDataMining::SetNewBiomesData(const std::vector<CMiningMiniGameBiomeDto>& newBiomes) {
    for (const CMiningMiniGameBiomeDto& biome : newBiomes) {
        // Also sees biomes added earlier in this loop, so the first of two records with one index
        // wins.
        if (!GetBiome(biome.Index)) {
            biomes.push_back(std::make_shared<CPlayerDataMiningBiome>(biome));
        }
    }
}

} // namespace tramvik
