#include "playerdata/dailyrewards/PlayerDataWelcomeRewards.h"

#include "protocol/values/ServerData.h"

namespace tramvik {

void CPlayerDataWelcomeRewards::UpdateData(const CDailyRewardsDto& dto, EPlayerDataType dataType) {
    ClaimedDay.UpdateValue(dto.ClaimedDay, dataType);
    LastAvailableClaimDay.UpdateValue(dto.LastAvailableClaimDay, dataType);
}

void CPlayerDataWelcomeRewards::SetNextRewardClaimed(std::int64_t clientTime, std::int64_t clientTimeZoneOffset) {
    ++ClaimedDay.LocalValue;
    LastAvailableClaimDay.LocalValue = CServerData::EpochDays(clientTime, clientTimeZoneOffset);
}

} // namespace tramvik
