#include "sandbox/account/ClockRepair.h"

#include "config/city/CityYield.h"
#include "protocol/values/ServerData.h"
#include "sandbox/account/Dates.h"
#include "sandbox/player/Player.h"

namespace tramvik::sandbox {

namespace {

/// The first day of 2026. The game is younger, so it is the present clock that is wrong when it shows less.
constexpr std::int64_t EarliestRightTime = 1'767'225'600;

} // namespace

void RepairDates(SPlayer& player, std::int64_t now) {
    const std::int64_t wrongTime = player.account.lastActionTime;
    if (wrongTime <= now + CServerData::TimeValidationToleranceInSecs || now < EarliestRightTime) {
        return;
    }
    // Whole days, so that what ends at midnight still does.
    const std::int64_t wholeDays = (wrongTime - now) / CServerData::SecondsPerDay * CServerData::SecondsPerDay;
    ForEachDate(player, [=](std::int64_t& date) {
        if (date > now) {
            date = date > wrongTime + CCityYield::LongestLead ? date - wholeDays : now;
        }
    });
    if (wrongTime - now >= CServerData::SecondsPerDay) {
        // These have their days in the calendar, so they are begun anew.
        player.state.WeekendMiniEvent = {};
        player.state.LiveEvents.EventEndTime = now;
    }
    int& welcomeDay = player.state.DailyRewards.LastAvailableClaimDay;
    welcomeDay = std::min(welcomeDay, CServerData::EpochDays(now, player.state.Profile.TimeZoneOffset));
}

} // namespace tramvik::sandbox
