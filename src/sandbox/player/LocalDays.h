#pragma once

#include <algorithm>

#include "protocol/values/ServerData.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

/// The number of the player's day on which a time falls.
inline int LocalDay(const CTurn& turn, std::int64_t time) {
    return CServerData::EpochDays(time, turn.state.Profile.TimeZoneOffset);
}

/// When that day begins.
inline std::int64_t LocalMidnight(const CTurn& turn, int day) {
    return CServerData::UnixTimestampFromEpochDays(day) - turn.state.Profile.TimeZoneOffset;
}

/// The time by which days and seasons turn: a client that is a little ahead has already seen midnight.
inline std::int64_t LatestTime(const CTurn& turn) {
    return std::max(turn.now, turn.Time());
}

} // namespace tramvik::sandbox
