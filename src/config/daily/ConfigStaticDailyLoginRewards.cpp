/*
 * Finds the reward of a login day in the fixed calendar or, past its end, in two endless lists,
 * one for ordinary days and one for each 25th.
 */
#include "config/daily/ConfigStaticDailyLoginRewards.h"

#include "platform/base/Lists.h"

namespace tramvik {

CDailyLoginReward CConfigStaticDailyLoginRewards::GetReward(int day) const {
    const int fixedDays = CountOf(orderedRewards);
    if (day <= fixedDays) {
        return orderedRewards.at(day - 1);
    }
    if (day % DaysPerBlock != 0) {
        return endlessRewards[(day - 1) % CountOf(endlessRewards)];
    }
    // Day 325 gives block 0; day 425 gives 4, which wraps to the first of four specials.
    const int endlessBlock = (day - fixedDays) / DaysPerBlock - 1;
    CDailyLoginReward special = endlessSpecialRewards[endlessBlock % CountOf(endlessSpecialRewards)];
    special.Day = day;
    return special;
}

std::vector<CDailyLoginReward> CConfigStaticDailyLoginRewards::GetHighlightRewards(int activeDay) const {
    std::vector<CDailyLoginReward> highlights;
    int locked = 0;
    // Ends because the endless specials include highlights.
    for (int day = DaysPerBlock; locked < VisibleLockedHighlightRewards; day += DaysPerBlock) {
        if (const CDailyLoginReward reward = GetReward(day); reward.IsHighlight) {
            highlights.push_back(reward);
            locked += activeDay < day ? 1 : 0;
        }
    }
    return highlights;
}

} // namespace tramvik
