#pragma once

#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "config/minigames/ConfigStaticMiningBiomes.h"
#include "config/minigames/ConfigStaticMiningRewards.h"

namespace tramvik {

/// The gold that fills each tier of the reward track. Tiers count from 1.
class CConfigStaticMiningTiers {
public:
    /// Of every tier after the last listed one.
    static constexpr int InfinityGoldCapacity = 100'000;

    /// -1 for a tier that is not listed.
    int GetCapacityForTier(int tier) const;
    int GetMaxTier() const;
};

/// How far the gold has filled the track.
struct SMiningGold {
    int Tier = 1;
    int Gold = 0; ///< In that tier.
};

/// The mining game: a bottomless shaft whose gold fills a track of rewards.
class CConfigStaticLiveEventMiniGameMining final : public CConfigStaticLiveEventMiniGameBase {
public:
    explicit CConfigStaticLiveEventMiniGameMining(std::vector<ERewardId> rewards)
        : CConfigStaticLiveEventMiniGameBase(EMiniGame::Mining, std::move(rewards)) {}

    /// The hits that break a fresh cell. Throws for `None`.
    static int MaxDurability(EMiningCellType cellType);

    /// The track, with the infinity rewards after it. Tiers count from 1.
    int LastTier() const;
    /// -1 for a tier that is not listed, unless there are infinity rewards.
    int GetGoldCapacity(int tier) const;
    /// Gold that the full track cannot hold is lost.
    SMiningGold AddGold(SMiningGold held, int amount) const;
    bool IsTierFull(SMiningGold held, int tier) const;
    ERewardId GetTierReward(ELiveEventOrderIndex run, int tier) const;

    CConfigStaticMiningVideoRewardsWrapper VideoRewardsWrapper;
    CConfigStaticMiningRandomCellRewards RandomCellRewards;
    CConfigStaticMiningBiomesWrapper BiomesWrapper;
    CConfigStaticMiningTiers Tiers;
};

} // namespace tramvik
