#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/League.h"
#include "protocol/passes/TransportPassDataDto.h"

#include <cstdint>

namespace tramvik {

/// The pass that goes with the player's league.
struct CLeaguePassDto {
    int LeaguePoints = 0; ///< The pass's own points, which advance the track.
    std::int64_t StartTime = 0;
    std::int64_t ExpirationTime = 0;
    int SeasonId = 0;
    ELeague LeagueFromWhichIsGenerated{};
    Nullable<CTransportPassDataDto> PassData;

    TRAMVIK_MEMBERS(LeaguePoints, StartTime, ExpirationTime, SeasonId, LeagueFromWhichIsGenerated, PassData)
};

} // namespace tramvik
