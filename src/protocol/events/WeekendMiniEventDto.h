/*
 * Describes the weekend mini-event: its times, the player's points, the active bonuses and an
 * optional leaderboard.
 */
#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/ids/WeekendEventId.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// The weekend mini-event.
struct CWeekendMiniEventDto {
    EWeekendEventId EventId{};
    std::int64_t UnlockTime = 0;
    std::int64_t StartTime = 0;
    int LeaderboardPoints = 0;
    // With 50 here, 100 experience earn 2 points. It is a divisor that starts at 0, so test it
    // first.
    int LeaderboardPointsPerXp = 0; ///< Despite its name, the experience that earns one point.
    std::int64_t EndTime = 0;
    bool LeaderboardEnabled = false;
    std::vector<EWeekendEventBonus> ActiveBonuses;
    // May be null whatever `LeaderboardEnabled` says; check both.
    Nullable<CEventLeaderboardDto> WeekendLeaderboard;

    TRAMVIK_MEMBERS(EventId, UnlockTime, StartTime, LeaderboardPoints, LeaderboardPointsPerXp, EndTime,
                    LeaderboardEnabled, ActiveBonuses, WeekendLeaderboard)
};

} // namespace tramvik
