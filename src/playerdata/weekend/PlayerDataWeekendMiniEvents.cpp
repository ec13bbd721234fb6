/*
 * Turns the server's weekend record into client state: the constructor sets up the event with its
 * times and bonuses, then the leaderboard from its nested record. Later complements only merge in
 * player rows.
 */
#include "playerdata/weekend/PlayerDataWeekendMiniEvents.h"

#include "platform/base/Numeric.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

// The server's end time becomes `LockTime`, and `EndTime` falls a day later: an `endTime` of 1000
// gives `LockTime` 1000 and `EndTime` 1000 + `SecondsPerDay`.
CPlayerDataWeekendMiniEvent::CPlayerDataWeekendMiniEvent(EWeekendEventId id, std::int64_t unlockTime,
                                                         std::int64_t startTime, std::int64_t endTime,
                                                         const std::vector<EWeekendEventBonus>& bonuses)
    : Id(id), UnlockTime(unlockTime), StartTime(startTime), EndTime(WrapAdd(endTime, CServerData::SecondsPerDay)),
      LockTime(endTime) {
    ActiveBonuses.AddRange(bonuses);
}

CPlayerDataWeekendMiniEvents::CPlayerDataWeekendMiniEvents(const CWeekendMiniEventDto& dto) {
    if (dto.EventId == EWeekendEventId::None) {
        return;
    }
    ActiveEvent =
        CPlayerDataWeekendMiniEvent(dto.EventId, dto.UnlockTime, dto.StartTime, dto.EndTime, dto.ActiveBonuses);
    LeaderboardEnabled = CDataBool(dto.LeaderboardEnabled);
    LeaderboardPointsPerXp = CDataInt(dto.LeaderboardPointsPerXp);
    // Must stay after `LeaderboardEnabled` is set above, because the nested record's flag, when
    // there is one, overrides it.
    InitLeaderboard(dto);
}

void CPlayerDataWeekendMiniEvents::InitLeaderboard(const CWeekendMiniEventDto& dto) {
    if (!dto.WeekendLeaderboard) {
        return;
    }
    LeaderboardPoints = CDataInt(dto.LeaderboardPoints);
    LeaderboardEnabled = CDataBool(dto.WeekendLeaderboard->LeaderboardEnabled);
    LeaderboardRewardClaimed = CDataBool(dto.WeekendLeaderboard->RewardClaimed);
    LeaderboardPlayers.Merge(dto.WeekendLeaderboard->Players);
}

void CPlayerDataWeekendMiniEvents::ReplaceLeaderboard(const Nullable<CEventLeaderboardsComplementDto>& complement) {
    // A null complement or a null player list keeps the present rows; points and flags stay
    // untouched either way.
    if (complement && complement->Players) {
        LeaderboardPlayers.Merge(*complement->Players);
    }
}

} // namespace tramvik
