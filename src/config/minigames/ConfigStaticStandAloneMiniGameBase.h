#pragma once

#include "config/passes/PassItem.h"
#include "config/rewards/LeaderboardReward.h"
#include "protocol/ids/StandAloneMiniGame.h"

#include <vector>

namespace tramvik {

struct CConfigStaticStandaloneMiniGameLeaderboard {
    int DurationInDays = 0;
};

/// The pass of a standalone mini-game. Rows count from 0.
struct CConfigStaticStandAloneMiniGamePass {
    /// Pass tokens per row, and per extra row after the last regular one.
    int RewardStep = 0;
    int ExtraRewardStep = 0;
    /// What the premium pass with bonus adds: tokens once, and patience capacity while it is held.
    int PremiumExtraTokens = 0;
    int PremiumExtraPatiencePoints = 0;
    std::vector<CEventPassItem> FreeItems;
    std::vector<CEventPassItem> PremiumItems;
    /// One for each extra row.
    std::vector<ERewardId> ExtraRewards;

    int RewardsCount() const { return static_cast<int>(FreeItems.size()); }
    int ExtraRewardsCount() const { return static_cast<int>(ExtraRewards.size()); }
    const CEventPassItem& GetFreeItemAt(int index) const { return FreeItems.at(index); }
    const CEventPassItem& GetPremiumItemAt(int index) const { return PremiumItems.at(index); }
};

/// A mini-game that runs for a season of its own, with its own pass and leaderboards.
class CConfigStaticStandAloneMiniGameBase {
public:
    static constexpr int DesiredPlayersCountInLeaderboard = 100;

    virtual ~CConfigStaticStandAloneMiniGameBase() = default;

    const EStandAloneMiniGame Type;
    CConfigStaticStandAloneMiniGamePass PassData;
    /// They follow one another through the season.
    std::vector<CConfigStaticStandaloneMiniGameLeaderboard> Leaderboards;
    std::vector<CConfigStaticLeaderboardReward> LeaderboardRewards;

protected:
    explicit CConfigStaticStandAloneMiniGameBase(EStandAloneMiniGame type) : Type(type) {}
};

} // namespace tramvik
