#pragma once

#include "protocol/ids/RewardId.h"

namespace tramvik {

struct CConfigStaticDailyRewardItem {
    ERewardId Id = ERewardId::None;
};

/// The welcome rewards of a new player's first days.
class CConfigStaticDailyRewards {
public:
    int GetRewardsCount() const;
    /// Days count from 0. None past the last one.
    ERewardId GetDailyReward(int index) const;
    const CConfigStaticDailyRewardItem* GetDailyReward(ERewardId id) const;
};

} // namespace tramvik
