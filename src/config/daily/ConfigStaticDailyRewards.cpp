/*
 * Maps a day index to its welcome reward, and finds a reward's row by id, both from one fixed
 * table of seven.
 */
#include "config/daily/ConfigStaticDailyRewards.h"

#include "config/TableLookup.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

constexpr CConfigStaticDailyRewardItem dailyRewards[] = {
    {ERewardId::DailyRewardsDay1}, {ERewardId::DailyRewardsDay2}, {ERewardId::DailyRewardsDay3},
    {ERewardId::DailyRewardsDay4}, {ERewardId::DailyRewardsDay5}, {ERewardId::DailyRewardsDay6},
    {ERewardId::DailyRewardsDay7},
};

} // namespace

int CConfigStaticDailyRewards::GetRewardsCount() const {
    return CountOf(dailyRewards);
}

ERewardId CConfigStaticDailyRewards::GetDailyReward(int index) const {
    // Index 6 is the last valid one; 7 or -1 gives None instead of reading outside the array.
    return index >= 0 && index < GetRewardsCount() ? dailyRewards[index].Id : ERewardId::None;
}

const CConfigStaticDailyRewardItem* CConfigStaticDailyRewards::GetDailyReward(ERewardId id) const {
    return FindRow(dailyRewards, &CConfigStaticDailyRewardItem::Id, id);
}

} // namespace tramvik
