/*
 * Works out how mined gold fills the reward track and which reward belongs to each tier. Listed
 * tiers take their capacity from a table, and the infinity rewards extend the track by one tier
 * each. `AddGold` carries gold from tier to tier on that basis, with `LastTier` as its limit.
 */
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"

#include "config/TableLookup.h"
#include "platform/base/Lists.h"

#include <algorithm>

namespace tramvik {

namespace {

// A cell type needs a row here before `MaxDurability` can be asked about it.
struct SCellDurability {
    EMiningCellType Type;
    int Hits;
};

// clang-format off
constexpr SCellDurability CellDurabilities[] = {
    {EMiningCellType::Clay,         1},
    {EMiningCellType::Rock,         2},
    {EMiningCellType::GoldenVein,   1},
    {EMiningCellType::DurableRock,  5},
    {EMiningCellType::RandomReward, 1},
    {EMiningCellType::ExplosionGas, 1},
};

// Tier 1 is at index 0. The number of entries is also the highest listed tier, so adding one
// lengthens the track.
constexpr int TierGoldCapacities[] = {
      150,   300,   600,  1500,  1750,  2400,  3500,  5000,  7000,   9200,
    12000, 20000, 21000, 24000, 28000, 35000, 41000, 50000, 60000, 100000,
};
// clang-format on

} // namespace

int CConfigStaticMiningTiers::GetCapacityForTier(int tier) const {
    return tier >= 1 && tier <= GetMaxTier() ? TierGoldCapacities[tier - 1] : -1;
}

int CConfigStaticMiningTiers::GetMaxTier() const {
    return CountOf(TierGoldCapacities);
}

int CConfigStaticLiveEventMiniGameMining::MaxDurability(EMiningCellType cellType) {
    return RequireRow(CellDurabilities, &SCellDurability::Type, cellType).Hits;
}

int CConfigStaticLiveEventMiniGameMining::LastTier() const {
    return Tiers.GetMaxTier() + static_cast<int>(Rewards.InfinityRewards.size());
}

int CConfigStaticLiveEventMiniGameMining::GetGoldCapacity(int tier) const {
    // Here -1 means unlisted, not a capacity. This method sets no upper limit itself; `LastTier`
    // does that for `AddGold`.
    const int listed = Tiers.GetCapacityForTier(tier);
    return listed == -1 && !Rewards.InfinityRewards.empty() ? CConfigStaticMiningTiers::InfinityGoldCapacity : listed;
}

SMiningGold CConfigStaticLiveEventMiniGameMining::AddGold(SMiningGold held, int amount) const {
    while (amount > 0 && !IsTierFull(held, LastTier())) {
        // Adds only what the current tier still lacks. From tier 1 with 100 gold, adding 400 puts
        // 50 there, 300 into tier 2 and 50 into tier 3.
        const int added = std::min(amount, GetGoldCapacity(held.Tier) - held.Gold);
        amount -= added;
        held.Gold += added;
        // The last tier is never left, so it stays at capacity, and that ends the loop.
        if (held.Tier < LastTier() && IsTierFull(held, held.Tier)) {
            held = {held.Tier + 1, 0};
        }
    }
    return held;
}

bool CConfigStaticLiveEventMiniGameMining::IsTierFull(SMiningGold held, int tier) const {
    return tier < held.Tier || (tier == held.Tier && held.Gold >= GetGoldCapacity(tier));
}

ERewardId CConfigStaticLiveEventMiniGameMining::GetTierReward(ELiveEventOrderIndex run, int tier) const {
    // Rewards are indexed from 0. With 20 regular rewards, tier 21 reads infinity reward 0; `at`
    // throws beyond the last.
    const int regular = Rewards.RewardCount();
    return tier <= regular ? Rewards.GetReward(run, tier - 1) : Rewards.InfinityRewards.at(tier - 1 - regular);
}

} // namespace tramvik
