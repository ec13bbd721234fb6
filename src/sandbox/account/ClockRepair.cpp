#include "sandbox/account/ClockRepair.h"

#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/city/CityYield.h"
#include "platform/base/Lists.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/account/Dates.h"
#include "sandbox/account/PaidTimes.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/player/Player.h"

namespace tramvik::sandbox {

namespace {

constexpr int Tolerance = CServerData::TimeValidationToleranceInSecs;

/// Events, seasons and daily gifts belong to days of the calendar, whatever the clock showed.
std::vector<std::int64_t*> CalendarDatesOf(CTransportUserInfoDto& state) {
    CPlayerDataLiveEventsDto& event = state.LiveEvents;
    CWeekendMiniEventDto& weekend = state.WeekendMiniEvent;
    CStandaloneMiniGameDto& miniGame = state.StandaloneMiniGames;
    std::vector dates{&event.EventUnlockTime, &event.EventLockTime,
                      &event.EventEndTime,    &weekend.UnlockTime,
                      &weekend.StartTime,     &weekend.EndTime,
                      &miniGame.StartTime,    &miniGame.EndTime,
                      &miniGame.AfterEndTime, &state.TransportPass.SeasonEndTime,
                      &state.DayRefreshTime,  &state.DailyLoginRewards.TimeToClaimNextReward};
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

/// What was claimed on a later day may have been yesterday's, and the next day begins tomorrow.
void ReturnToToday(CTransportUserInfoDto& state, std::int64_t now) {
    const std::int64_t offset = state.Profile.TimeZoneOffset;
    const int today = CServerData::EpochDays(now, offset);
    const std::int64_t midnight = CServerData::UnixTimestampFromEpochDays(today) - offset;
    const std::int64_t tomorrow = midnight + CServerData::SecondsPerDay;
    state.DayRefreshTime = std::min(state.DayRefreshTime, tomorrow);
    if (std::int64_t& nextClaim = state.DailyLoginRewards.TimeToClaimNextReward; nextClaim > tomorrow) {
        nextClaim = midnight;
    }
    if (int& claimDay = state.DailyRewards.LastAvailableClaimDay; claimDay > today) {
        claimDay = today - 1;
    }
}

/// What had happened by the later time has happened now, and what was still to come keeps the days that were left.
void BringDatesBack(SPlayer& player, std::int64_t wrongTime, std::int64_t now) {
    // What was left is found again by its dates, and what was paid for has its own for each clock.
    SLeftRuns left = std::exchange(player.left, {});
    auto paidTimes = std::exchange(player.account.paidTimes, {});
    auto endsOfRuns = std::exchange(player.account.endsOfRuns, {});
    const std::vector<std::int64_t*> calendarDates = CalendarDatesOf(player.state);
    // Whole days, so that what ends at midnight still does. Setting the clock right has taken a while, too.
    constexpr int LongestPause = 3600;
    const std::int64_t days = (wrongTime - now + LongestPause) / CServerData::SecondsPerDay;
    const std::int64_t wholeDays = days * CServerData::SecondsPerDay;
    ForEachDate(player, [&](std::int64_t& date) {
        if (date > now && !Contains(calendarDates, &date)) {
            date = date > wrongTime + CCityYield::LongestLead ? date - wholeDays : now;
        }
    });
    player.left = std::move(left);
    player.account.paidTimes = std::move(paidTimes);
    player.account.endsOfRuns = std::move(endsOfRuns);
    ReturnToToday(player.state, now);
}

} // namespace

void RepairDates(SPlayer& player, std::int64_t now) {
    NotePaidTimes(player);
    std::int64_t& latest = player.account.timeBeforeReset;
    latest = std::max(latest, player.account.lastActionTime);
    if (now < EarliestRightTime) {
        return;
    }
    BeginByNow(player.state, now);
    // Older versions took coins back when the clock was set back.
    player.state.City.CityHall.CurrentReward = std::max(player.state.City.CityHall.CurrentReward, 0);
    if (const std::int64_t wrongTime = std::exchange(latest, 0); wrongTime > now + Tolerance) {
        BringDatesBack(player, wrongTime, now);
    }
    BeginPaidTimes(player, now);
}

} // namespace tramvik::sandbox
