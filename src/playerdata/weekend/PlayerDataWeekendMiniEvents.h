#pragma once

#include <cstdint>
#include <vector>

#include "platform/base/OrderedSet.h"
#include "platform/json/Nullable.h"
#include "playerdata/league/PlayerDataLeaderboardPlayer.h"
#include "playerdata/model/Data.h"
#include "protocol/competition/EventLeaderboardDto.h"
#include "protocol/events/WeekendMiniEventDto.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/ids/WeekendEventId.h"

namespace tramvik {

/// One weekend's event. Its bonuses hold from `StartTime` to `LockTime`, and it is over a day later.
struct CPlayerDataWeekendMiniEvent {
    CPlayerDataWeekendMiniEvent(EWeekendEventId id, std::int64_t unlockTime, std::int64_t startTime,
                                std::int64_t endTime, const std::vector<EWeekendEventBonus>& bonuses);

    EWeekendEventId Id;
    std::int64_t UnlockTime;
    std::int64_t StartTime;
    std::int64_t EndTime;
    std::int64_t LockTime;
    OrderedSet<EWeekendEventBonus> ActiveBonuses;
};

/// The weekend's event, if there is one, and its leaderboard. The consistency walk passes it by.
class CPlayerDataWeekendMiniEvents {
public:
    /// A record of the event `None` leaves everything empty.
    explicit CPlayerDataWeekendMiniEvents(const CWeekendMiniEventDto& dto);

    void InitLeaderboard(const CWeekendMiniEventDto& dto);
    void ReplaceLeaderboard(const Nullable<CEventLeaderboardsComplementDto>& complement);

    Nullable<CPlayerDataWeekendMiniEvent> ActiveEvent;
    CDataBool LeaderboardEnabled;
    CDataBool LeaderboardRewardClaimed;
    CLeaderboardRows LeaderboardPlayers;
    CDataInt LeaderboardPoints;
    CDataInt LeaderboardPointsPerXp;
};

} // namespace tramvik
