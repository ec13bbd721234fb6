#pragma once

#include <cstdint>

#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/rewards/DailyRewardsDto.h"

namespace tramvik {

/// The daily login rewards.
class CPlayerDataDailyRewards final : public IPlayerData {
public:
    explicit CPlayerDataDailyRewards(const CDailyLoginRewardsDto& dto) { UpdateData(dto, EPlayerDataType::All); }

    void UpdateData(const CDailyLoginRewardsDto& dto, EPlayerDataType dataType);
    /// The next one is due when the player's next local day starts.
    void SetRewardClaimed(std::int64_t currentTime, std::int64_t clientTimeZoneOffset);

    CDataInt ClaimedDay;
    CDataLong TimeToClaimNextReward;

    TRAMVIK_PLAYER_DATA(ClaimedDay, TimeToClaimNextReward)
};

} // namespace tramvik
