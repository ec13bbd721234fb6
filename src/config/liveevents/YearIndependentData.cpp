/*
 * Turns a yearly event, given as an unlock day and numbers of days, into Unix times for the year
 * around a given moment. The constructor works out the other calendar days once and keeps day and
 * month without a year. Each query but the one for the next start then goes through Anchor, which
 * puts a start day and the end day back into a real year. The time zone offset is subtracted only
 * after that year is chosen.
 */
#include "config/liveevents/YearIndependentData.h"

#include "platform/base/DateTime.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

namespace {

/// Any year without a leap day would do, so that every stored day exists in every year.
constexpr int ReferenceYear = 2001;

std::int64_t MidnightOf(int year, int month, int day) {
    return DateTime(year, month, day).UnixSeconds();
}

} // namespace

SYearIndependentData::SYearIndependentData(int startDay, int startMonth, int showBeforeStart, int duration,
                                           int showAfterEnd)
    : DaysToShowBeforeStart(showBeforeStart), Duration(duration), ShowAfterEnd(showAfterEnd), EventUnlockDay(startDay),
      EventUnlockMonth(startMonth) {
    // An unlock on 20 December with 5 days before, a duration of 14 and 2 days after is shown from
    // 15 December, locks on 3 January and ends on 5 January.
    const DateTime unlock(ReferenceYear, startMonth, startDay);
    const DateTime shown = unlock.AddDays(-showBeforeStart);
    const DateTime lock = unlock.AddDays(duration);
    const DateTime end = lock.AddDays(showAfterEnd);
    GenerationStartDay = shown.Day();
    GenerationStartMonth = shown.Month();
    EventLockDay = lock.Day();
    EventLockMonth = lock.Month();
    EndDay = end.Day();
    EndMonth = end.Month();
}

SYearIndependentData::SDateRange SYearIndependentData::Anchor(int startDay, int startMonth, std::int64_t time) const {
    const auto rangeFrom = [&](int year) {
        // An end month before the start month means that the range runs over New Year, so its end
        // belongs to the following year.
        const int endYear = EndMonth < startMonth ? year + 1 : year;
        return SDateRange{MidnightOf(year, startMonth, startDay), MidnightOf(endYear, EndMonth, EndDay)};
    };
    const int year = DateTime::FromUnixSeconds(time).Year();
    // Last year's range is tried first: on 2 January a range from 15 December to 5 January still
    // runs, while this year's has yet to start.
    const SDateRange lastYears = rangeFrom(year - 1);
    return lastYears.Contains(time) ? lastYears : rangeFrom(year);
}

std::int64_t SYearIndependentData::GetGenerationStartTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const {
    return Anchor(GenerationStartDay, GenerationStartMonth, clientTime).Start - timeZoneOffset;
}

std::int64_t SYearIndependentData::GetUnlockTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const {
    return Anchor(EventUnlockDay, EventUnlockMonth, clientTime).Start - timeZoneOffset;
}

std::int64_t SYearIndependentData::GetLockTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const {
    // Counted back from the end, so that lock and end come from the same window.
    return GetEndTime(clientTime, timeZoneOffset) - ShowAfterEnd * CServerData::SecondsPerDay;
}

std::int64_t SYearIndependentData::GetEndTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const {
    return Anchor(GenerationStartDay, GenerationStartMonth, clientTime).End - timeZoneOffset;
}

std::int64_t SYearIndependentData::GetNextGenerationStartTime(std::int64_t time) const {
    const int year = DateTime::FromUnixSeconds(time).Year();
    const std::int64_t thisYears = MidnightOf(year, GenerationStartMonth, GenerationStartDay);
    // The comparison is strict: a time exactly at this year's start gives next year's.
    return thisYears > time ? thisYears : MidnightOf(year + 1, GenerationStartMonth, GenerationStartDay);
}

bool SYearIndependentData::Contains(std::int64_t time) const {
    return Anchor(GenerationStartDay, GenerationStartMonth, time).Contains(time);
}

} // namespace tramvik
