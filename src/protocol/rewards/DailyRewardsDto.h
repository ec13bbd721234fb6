#pragma once

#include "platform/json/Members.h"

#include <cstdint>

namespace tramvik {

/// The welcome rewards of the first days.
struct CDailyRewardsDto {
    int ClaimedDay = 0;            ///< How many were claimed.
    int LastAvailableClaimDay = 0; ///< Day number of the last claim, in the player's time zone.

    TRAMVIK_MEMBERS(ClaimedDay, LastAvailableClaimDay)
};

/// The daily login rewards.
struct CDailyLoginRewardsDto {
    int ClaimedDay = 0; ///< How many were claimed.
    std::int64_t TimeToClaimNextReward = 0;

    TRAMVIK_MEMBERS(ClaimedDay, TimeToClaimNextReward)
};

} // namespace tramvik
