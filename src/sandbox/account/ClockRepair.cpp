#include "sandbox/account/ClockRepair.h"

#include "config/city/CityYield.h"
#include "platform/json/Json.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Player.h"

namespace tramvik::sandbox {

namespace {

/// The first day of 2026. The game is younger, so it is the present clock that is wrong when it shows less.
constexpr std::int64_t EarliestRightTime = 1'767'225'600;
/// Larger numbers are no dates in seconds.
constexpr std::int64_t LatestDate = 10 * EarliestRightTime;

/// Corrects every date of a record, however deep it lies. Nothing but a date has 64 bits and such a size.
class CDateCorrector {
public:
    CDateCorrector(std::int64_t now, std::int64_t wrongTime)
        : now(now), wrongTime(wrongTime),
          wholeDays((wrongTime - now) / CServerData::SecondsPerDay * CServerData::SecondsPerDay) {}

    template <class... Members> void operator()(std::string_view, Members&... members) { (Correct(members), ...); }

private:
    template <class T> void Correct(T& value) {
        if constexpr (std::is_same_v<T, std::int64_t>) {
            CorrectDate(value);
        } else if constexpr (requires { value.VisitMembers(*this); }) {
            value.VisitMembers(*this);
        } else if constexpr (detail::JsonPointer<T> || detail::JsonOptional<T>) {
            if (value) {
                Correct(*value);
            }
        } else if constexpr (detail::JsonMap<T>) {
            for (auto&& [key, entry] : value) {
                Correct(entry);
            }
        } else if constexpr (requires { value.push_back({}); } && !std::is_same_v<T, std::string>) {
            for (auto& entry : value) {
                Correct(entry);
            }
        }
    }

    /// Whole days, so that what ends at midnight still does.
    void CorrectDate(std::int64_t& date) const {
        if (date > now && date < LatestDate) {
            date = date > wrongTime + CCityYield::LongestLead ? date - wholeDays : now;
        }
    }

    const std::int64_t now;
    const std::int64_t wrongTime;
    const std::int64_t wholeDays;
};

} // namespace

void RepairDates(SPlayer& player, std::int64_t now) {
    const std::int64_t wrongTime = player.account.lastActionTime;
    if (wrongTime <= now + CServerData::TimeValidationToleranceInSecs || now < EarliestRightTime) {
        return;
    }
    CDateCorrector correct(now, wrongTime);
    player.VisitMembers(correct);
    if (wrongTime - now >= CServerData::SecondsPerDay) {
        // These have their days in the calendar, so they are begun anew.
        player.state.WeekendMiniEvent = {};
        player.state.LiveEvents.EventEndTime = now;
    }
    int& welcomeDay = player.state.DailyRewards.LastAvailableClaimDay;
    welcomeDay = std::min(welcomeDay, CServerData::EpochDays(now, player.state.Profile.TimeZoneOffset));
}

} // namespace tramvik::sandbox
