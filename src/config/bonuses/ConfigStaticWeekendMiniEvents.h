#pragma once

#include "config/rewards/LeaderboardReward.h"

namespace tramvik {

/// What the leaderboard of a weekend mini-event pays.
class CConfigStaticWeekendMiniEvents {
public:
    CConfigStaticWeekendMiniEvents();

    std::vector<CConfigStaticLeaderboardReward> LeaderboardRewards;
};

} // namespace tramvik
