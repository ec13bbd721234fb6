#include "playerdata/dailyrewards/PlayerDataDailyRewards.h"

#include "protocol/values/ServerData.h"

namespace tramvik {

void CPlayerDataDailyRewards::UpdateData(const CDailyLoginRewardsDto& dto, EPlayerDataType dataType) {
    ClaimedDay.UpdateValue(dto.ClaimedDay, dataType);
    TimeToClaimNextReward.UpdateValue(dto.TimeToClaimNextReward, dataType);
}

void CPlayerDataDailyRewards::SetRewardClaimed(std::int64_t currentTime, std::int64_t clientTimeZoneOffset) {
    ++ClaimedDay.LocalValue;
    const int tomorrow = CServerData::EpochDays(currentTime, clientTimeZoneOffset) + 1;
    TimeToClaimNextReward.LocalValue = CServerData::UnixTimestampFromEpochDays(tomorrow) - clientTimeZoneOffset;
}

} // namespace tramvik
