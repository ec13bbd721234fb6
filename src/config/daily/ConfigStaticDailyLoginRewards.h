#pragma once

#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"

#include <optional>
#include <vector>

namespace tramvik {

/// The reward of one login day: a row of the reward table, or else a currency that the player's region scales.
struct CDailyLoginReward {
    ERewardId RewardId = ERewardId::None;
    SCurrency Currency;
    /// From 1. The ordinary rows of the endless cycle all carry the cycle's first day.
    int Day = 0;
    bool IsEndless = false;
    bool IsHighlight = false;
};

/// The login calendar: 300 fixed days and then an endless cycle. Every 25th day is special.
class CConfigStaticDailyLoginRewards {
public:
    static constexpr int VisibleRewardsCount = 25;
    static constexpr int VisibleLockedHighlightRewards = 6;
    /// Overrides the active day while debugging.
    static constexpr std::optional<int> DebugDailyLoginRewardsDay = std::nullopt;

    CConfigStaticDailyLoginRewards();

    /// Throws for a day below 1.
    CDailyLoginReward GetReward(int day) const;
    /// Every highlight from the first day up to the sixth that lies after the active day.
    std::vector<CDailyLoginReward> GetHighlightRewards(int activeDay) const;

private:
    static constexpr int DaysPerBlock = 25;

    std::vector<CDailyLoginReward> orderedRewards;
    std::vector<CDailyLoginReward> endlessRewards;
    std::vector<CDailyLoginReward> endlessSpecialRewards;
};

} // namespace tramvik
