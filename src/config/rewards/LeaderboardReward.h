#pragma once

#include "protocol/ids/ProductId.h"
#include "protocol/ids/RewardId.h"

#include <vector>

namespace tramvik {

/// What a band of leaderboard ranks wins. Ranks count from 0, and both ends belong to the band.
struct CConfigStaticLeaderboardReward {
    bool ContainsTier(int rank) const { return MinTier <= rank && rank <= MaxTier; }

    int MinTier = 0;
    int MaxTier = 0;
    std::vector<ERewardId> Rewards;
    EProductId SourceProduct = EProductId::NullProductToSpin;
};

} // namespace tramvik
