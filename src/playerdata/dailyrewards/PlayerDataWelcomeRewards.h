#pragma once

#include <cstdint>

#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/rewards/DailyRewardsDto.h"

namespace tramvik {

/// The rewards of a new player's first days.
class CPlayerDataWelcomeRewards final : public IPlayerData {
public:
    explicit CPlayerDataWelcomeRewards(const CDailyRewardsDto& dto) { UpdateData(dto, EPlayerDataType::All); }

    void UpdateData(const CDailyRewardsDto& dto, EPlayerDataType dataType);
    void SetNextRewardClaimed(std::int64_t clientTime, std::int64_t clientTimeZoneOffset);

    CDataInt ClaimedDay;
    /// The number of the player's local day of the last claim.
    CDataInt LastAvailableClaimDay;

    TRAMVIK_PLAYER_DATA(ClaimedDay, LastAvailableClaimDay)
};

} // namespace tramvik
