#include "sandbox/account/ClockRepair.h"

#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/city/CityYield.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/account/Dates.h"
#include "sandbox/account/PaidTimes.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/player/Player.h"

namespace tramvik::sandbox {

namespace {

using Dates = std::vector<std::int64_t*>;

constexpr int Tolerance = CServerData::TimeValidationToleranceInSecs;

/// What ends later has begun while the clock was ahead.
constexpr std::int64_t LongestSeason = 28 * CServerData::SecondsPerDay;

/// Events and seasons belong to days of the calendar, whatever the clock showed.
Dates CalendarDatesOf(CTransportUserInfoDto& state) {
    CPlayerDataLiveEventsDto& event = state.LiveEvents;
    CWeekendMiniEventDto& weekend = state.WeekendMiniEvent;
    CStandaloneMiniGameDto& miniGame = state.StandaloneMiniGames;
    Dates dates{&event.EventUnlockTime, &event.EventLockTime,
                &event.EventEndTime,    &weekend.UnlockTime,
                &weekend.StartTime,     &weekend.EndTime,
                &miniGame.StartTime,    &miniGame.EndTime,
                &miniGame.AfterEndTime, &state.TransportPass.SeasonEndTime};
    for (const auto& board : {event.Leaderboard, weekend.WeekendLeaderboard, miniGame.Leaderboard}) {
        if (board) {
            dates.push_back(&board->EndTime);
        }
    }
    if (state.League && state.League->LeaguePass) {
        dates.push_back(&state.League->LeaguePass->ExpirationTime);
    }
    return dates;
}

Dates EndsOfLeague(CTransportUserInfoDto& state) {
    return state.League ? Dates{&state.League->LeagueEndTime, &state.League->LeagueLockTime} : Dates();
}

std::vector<std::int64_t> ValuesOf(const Dates& dates) {
    std::vector<std::int64_t> values;
    for (const std::int64_t* date : dates) {
        values.push_back(*date);
    }
    return values;
}

/// An end that was moved when the clock went back has a date by each of the two clocks. One that is new keeps its own.
void FollowClock(SPlayer& player, std::int64_t now) {
    constexpr std::int64_t LongestPause = 7 * CServerData::SecondsPerDay;
    const SClockRepair& repair = player.account.clockRepair;
    const Dates ends = EndsOfLeague(player.state);
    for (std::size_t i = 0; i < std::min({ends.size(), repair.endsBefore.size(), repair.endsAfter.size()}); ++i) {
        std::int64_t from = repair.endsAfter[i];
        std::int64_t to = repair.endsBefore[i];
        // The clock that showed the later time may have been a little fast.
        if (now + CServerData::SecondsPerDay < repair.laterTime) {
            if (to <= now + LongestSeason) {
                continue;
            }
            // By this clock no season ends as late as that.
            std::swap(from, to);
        } else if (now - player.events.lastConnectTime < std::min(LongestPause, (to - from) / 2)) {
            // The clock has not returned by a leap: the date has come that it once showed.
            continue;
        }
        if (*ends[i] == from) {
            *ends[i] = to;
        }
    }
}

/// A trip, a unit or an upgrade that has begun later begins now, and so takes no longer than it ever does.
void BeginByNow(CTransportUserInfoDto& state, std::int64_t now) {
    const auto begin = [now](auto& job) {
        const std::int64_t ahead = std::max<std::int64_t>(job.StartTime - now, 0);
        job.StartTime -= ahead;
        job.CompletionTime -= ahead;
    };
    std::ranges::for_each(state.Dispatchers, begin);
    std::ranges::for_each(state.Factories, begin);
    for (CPlayerDataBuildingDto& building : state.City.Buildings) {
        if (const auto* next = KindOf(building).GetUpgradeConfigForLevel(building.Level + 1)) {
            building.UpgradeCompleteTime = std::min(building.UpgradeCompleteTime, now + next->BuildingTime);
        }
    }
}

/// What had happened by the later time has happened now, and what was still to come keeps the days that were left.
void BringDatesBack(SPlayer& player, std::int64_t wrongTime, std::int64_t now) {
    // What was left is found again by its dates, and what was paid for has its own for each clock.
    SLeftRuns left = std::exchange(player.left, {});
    auto paidTimes = std::exchange(player.account.paidTimes, {});
    auto endsOfRuns = std::exchange(player.account.endsOfRuns, {});
    const Dates calendarDates = CalendarDatesOf(player.state);
    const std::vector<std::int64_t> calendarDatesBefore = ValuesOf(calendarDates);
    const Dates ends = EndsOfLeague(player.state);
    const std::vector<std::int64_t> endsBefore = ValuesOf(ends);
    SClockRepair repair = std::exchange(player.account.clockRepair, {});
    // Whole days, so that what ends at midnight still does.
    const std::int64_t wholeDays = (wrongTime - now) / CServerData::SecondsPerDay * CServerData::SecondsPerDay;
    ForEachDate(player, [=](std::int64_t& date) {
        if (date > now) {
            date = date > wrongTime + CCityYield::LongestLead ? date - wholeDays : now;
        }
    });
    for (std::size_t i = 0; i < ends.size(); ++i) {
        if (endsBefore[i] <= now + LongestSeason) {
            *ends[i] = endsBefore[i];
        }
    }
    if (repair.laterTime <= now || ValuesOf(ends) != endsBefore) {
        repair = {wrongTime, endsBefore, ValuesOf(ends)};
    }
    for (std::size_t i = 0; i < calendarDates.size(); ++i) {
        *calendarDates[i] = calendarDatesBefore[i];
    }
    player.left = std::move(left);
    player.account.paidTimes = std::move(paidTimes);
    player.account.endsOfRuns = std::move(endsOfRuns);
    player.account.clockRepair = std::move(repair);
    int& welcomeDay = player.state.DailyRewards.LastAvailableClaimDay;
    welcomeDay = std::min(welcomeDay, CServerData::EpochDays(now, player.state.Profile.TimeZoneOffset));
}

} // namespace

void RepairDates(SPlayer& player, std::int64_t now) {
    NotePaidTimes(player);
    if (now < EarliestRightTime) {
        return;
    }
    FollowClock(player, now);
    BeginByNow(player.state, now);
    if (const std::int64_t wrongTime = player.account.lastActionTime; wrongTime > now + Tolerance) {
        BringDatesBack(player, wrongTime, now);
    }
    BeginPaidTimes(player, now);
}

} // namespace tramvik::sandbox
