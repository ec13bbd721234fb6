#include "sandbox/account/ClockRepair.h"

#include "config/city/CityYield.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/account/Dates.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Records.h"

namespace tramvik::sandbox {

namespace {

using Dates = std::vector<std::int64_t*>;

/// Of a season, and of what comes with one payment. What ends later has begun while the clock was ahead.
constexpr std::int64_t LongestTerm = 30 * CServerData::SecondsPerDay;

/// Events belong to days of the calendar, whatever the clock showed.
Dates EventDatesOf(CTransportUserInfoDto& state) {
    CPlayerDataLiveEventsDto& event = state.LiveEvents;
    CWeekendMiniEventDto& weekend = state.WeekendMiniEvent;
    Dates dates{&event.EventUnlockTime, &event.EventLockTime, &event.EventEndTime,
                &weekend.UnlockTime,    &weekend.StartTime,   &weekend.EndTime};
    for (const auto& board : {event.Leaderboard, weekend.WeekendLeaderboard}) {
        if (board) {
            dates.push_back(&board->EndTime);
        }
    }
    return dates;
}

Dates EndsOfSeasons(CTransportUserInfoDto& state) {
    Dates ends{&state.TransportPass.SeasonEndTime, &state.StandaloneMiniGames.EndTime,
               &state.StandaloneMiniGames.AfterEndTime};
    if (state.League) {
        ends.insert(ends.end(), {&state.League->LeagueEndTime, &state.League->LeagueLockTime});
        if (state.League->LeaguePass) {
            ends.push_back(&state.League->LeaguePass->ExpirationTime);
        }
    }
    if (state.StandaloneMiniGames.Leaderboard) {
        ends.push_back(&state.StandaloneMiniGames.Leaderboard->EndTime);
    }
    return ends;
}

/// Of what the player has paid for by time.
Dates EndsOfPaidTimes(CTransportUserInfoDto& state) {
    Dates ends;
    if (state.StandaloneMiniGames.DeliveryNegotiation) {
        for (CStandaloneMiniGameActiveBoosterDto& booster :
             state.StandaloneMiniGames.DeliveryNegotiation->ActiveBoosters) {
            ends.push_back(&booster.FinishTime);
        }
    }
    for (CDispatcherItemDto& dispatcher : state.Dispatchers) {
        ends.push_back(&dispatcher.ExpirationTime);
    }
    if (state.Profile.PremiumSupport) {
        ends.push_back(&state.Profile.PremiumSupport->EndTime);
    }
    return ends;
}

Dates EndsToKeep(CTransportUserInfoDto& state) {
    Dates ends = EndsOfSeasons(state);
    std::ranges::copy(EndsOfPaidTimes(state), std::back_inserter(ends));
    return ends;
}

std::vector<std::int64_t> ValuesOf(const Dates& dates) {
    std::vector<std::int64_t> values;
    for (const std::int64_t* date : dates) {
        values.push_back(*date);
    }
    return values;
}

/// The clock has returned to the time that an earlier repair took for wrong. What has begun since keeps its end.
void RestoreEnds(CTransportUserInfoDto& state, const SClockRepair& repair) {
    const Dates ends = EndsToKeep(state);
    const std::size_t count = std::min({ends.size(), repair.endsAfter.size(), repair.endsBefore.size()});
    for (std::size_t i = 0; i < count; ++i) {
        if (*ends[i] == repair.endsAfter[i]) {
            *ends[i] = repair.endsBefore[i];
        }
    }
}

/// A trip or a unit that has begun later begins now, and so takes no longer than it ever does.
void BeginByNow(CTransportUserInfoDto& state, std::int64_t now) {
    const auto begin = [now](auto& job) {
        const std::int64_t ahead = std::max<std::int64_t>(job.StartTime - now, 0);
        job.StartTime -= ahead;
        job.CompletionTime -= ahead;
    };
    std::ranges::for_each(state.Dispatchers, begin);
    std::ranges::for_each(state.Factories, begin);
}

/// Whoever was hired again while the clock was ahead had not been gone in between.
void CloseGapsBetweenHires(SPlayer& player, const std::vector<CDispatcherItemDto>& before) {
    const auto& gaps = player.account.gapsBeforeHires;
    for (std::size_t i = 0; i < before.size(); ++i) {
        if (const auto gap = gaps.find(before[i].Id); gap != gaps.end()) {
            std::int64_t& end = player.state.Dispatchers[i].ExpirationTime;
            end = std::max(end, before[i].ExpirationTime - gap->second);
        }
    }
}

/// What was paid for while the clock showed a date before the game existed begins now.
void BringPaidTimesForward(SPlayer& player, std::int64_t wrongTime, std::int64_t now) {
    for (std::int64_t* end : EndsOfPaidTimes(player.state)) {
        if (*end > wrongTime && *end < EarliestRightTime) {
            *end += now - wrongTime;
        }
    }
    for (const auto& [id, end] : std::exchange(player.account.endsBeforeHires, {})) {
        if (CDispatcherItemDto* hired = FindBy(player.state.Dispatchers, &CDispatcherItemDto::Id, id)) {
            hired->ExpirationTime += std::max<std::int64_t>(now - end, 0);
        }
    }
}

} // namespace

void RepairDates(SPlayer& player, std::int64_t now) {
    constexpr int Tolerance = CServerData::TimeValidationToleranceInSecs;
    SClockRepair& repair = player.account.clockRepair;
    if (repair.laterTime != 0 && repair.laterTime <= now + Tolerance) {
        RestoreEnds(player.state, std::exchange(repair, {}));
    }
    if (now < EarliestRightTime) {
        return;
    }
    BeginByNow(player.state, now);
    const std::int64_t wrongTime = player.account.lastActionTime;
    if (wrongTime < EarliestRightTime) {
        BringPaidTimesForward(player, wrongTime, now);
    }
    if (wrongTime <= now + Tolerance) {
        return;
    }

    // What was left is found again by its dates.
    SLeftRuns left = std::exchange(player.left, {});
    const Dates eventDates = EventDatesOf(player.state);
    const std::vector<std::int64_t> eventDatesBefore = ValuesOf(eventDates);
    const Dates ends = EndsToKeep(player.state);
    const std::vector<std::int64_t> endsBefore = ValuesOf(ends);
    const std::vector<CDispatcherItemDto> dispatchersBefore = player.state.Dispatchers;
    // Whole days, so that what ends at midnight still does.
    const std::int64_t wholeDays = (wrongTime - now) / CServerData::SecondsPerDay * CServerData::SecondsPerDay;
    ForEachDate(player, [=](std::int64_t& date) {
        if (date > now) {
            date = date > wrongTime + CCityYield::LongestLead ? date - wholeDays : now;
        }
    });
    for (std::size_t i = 0; i < ends.size(); ++i) {
        if (endsBefore[i] <= now + LongestTerm) {
            *ends[i] = endsBefore[i];
        }
    }
    CloseGapsBetweenHires(player, dispatchersBefore);
    repair = {wrongTime, endsBefore, ValuesOf(ends)};
    for (std::size_t i = 0; i < eventDates.size(); ++i) {
        *eventDates[i] = eventDatesBefore[i];
    }
    player.left = std::move(left);
    int& welcomeDay = player.state.DailyRewards.LastAvailableClaimDay;
    welcomeDay = std::min(welcomeDay, CServerData::EpochDays(now, player.state.Profile.TimeZoneOffset));
}

} // namespace tramvik::sandbox
