#pragma once

#include "platform/json/Members.h"
#include "protocol/competition/CompetitionPlayerDto.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace tramvik {

/// The leaderboard of a live event, a weekend event or a mini-game.
struct CEventLeaderboardDto {
    std::vector<CCompetitionPlayerDto> Players; ///< The player included.
    bool RewardClaimed = false;
    int InitialPoints = 0; ///< The player's tokens when it started, which do not count.
    int TotalLeaderboardsInEvent = 0;
    int CurrentLeaderboardsInOrder = 0;
    bool LeaderboardEnabled = true;
    std::int64_t EndTime = 0;

    TRAMVIK_MEMBERS(Players, RewardClaimed, InitialPoints, TotalLeaderboardsInEvent, CurrentLeaderboardsInOrder,
                    LeaderboardEnabled, EndTime)
};

/// A leaderboard as a partial update replaces it.
struct CEventLeaderboardsComplementDto {
    std::optional<std::vector<CCompetitionPlayerDto>> Players; ///< Without it the update is ignored.
    int InitialPoints = 0;
    std::int64_t EndTime = 0;
    int TotalLeaderboardsInEvent = 0;
    int CurrentLeaderboardsInOrder = 0;

    TRAMVIK_MEMBERS(Players, InitialPoints, EndTime, TotalLeaderboardsInEvent, CurrentLeaderboardsInOrder)
};

} // namespace tramvik
