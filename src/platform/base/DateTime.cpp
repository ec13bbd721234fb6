#include "platform/base/DateTime.h"

#include "platform/base/Exception.h"
#include "platform/base/Numeric.h"

#include <algorithm>
#include <chrono>
#include <fmt/core.h>

namespace tramvik {
namespace {

constexpr std::int64_t FirstCalendarSecond = -62'135'596'800;
constexpr std::int64_t LastCalendarSecond = 253'402'300'799;

std::chrono::sys_days CalendarDayOf(DateTime time) {
    return std::chrono::floor<std::chrono::days>(
        std::chrono::sys_time(std::chrono::milliseconds(time.UnixMilliseconds())));
}

DateTime MidnightOf(std::chrono::sys_days day) {
    return DateTime::FromUnixSeconds(std::chrono::sys_seconds(day).time_since_epoch().count());
}

std::string FormatDateField(DateTime time, char letter, std::size_t width) {
    constexpr std::array months{"January", "February", "March",     "April",   "May",      "June",
                                "July",    "August",   "September", "October", "November", "December"};
    const auto padded = [width](std::int64_t value) { return fmt::format("{:0{}}", value, width); };
    switch (letter) {
    case 'y':
        return padded(width <= 2 ? time.Year() % 100 : time.Year());
    case 'M':
        if (width <= 2) {
            return padded(time.Month());
        }
        return std::string(months.at(time.Month() - 1)).substr(0, width == 3 ? 3 : std::string::npos);
    case 'd':
        return padded(time.Day());
    case 'H':
        return padded(time.Hour());
    case 'h':
        return padded((time.Hour() + 11) % 12 + 1);
    case 't':
        return time.Hour() < 12 ? "AM" : "PM";
    case 'm':
        return padded(time.Minute());
    case 's':
        return padded(time.Second());
    case 'f':
        return fmt::format("{:03}", time.TimeOfDay().TotalMilliseconds() % 1000).substr(0, width);
    default:
        return std::string(width, letter);
    }
}

} // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    // Far beyond any date, and small enough that sums cannot overflow.
    constexpr double longest = 1e15;
    return TimeSpan(ToLong(RoundHalfEven(std::clamp(seconds, -longest, longest) * 1000)));
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > DaysInMonth(year, month)) {
        throw Exception(fmt::format("There is no date {}-{}-{}", year, month, day));
    }
    *this = MidnightOf(std::chrono::year(year) / month / day).AddHours(hour).AddMinutes(minute).AddSeconds(second);
}

DateTime DateTime::FromUnixSeconds(std::int64_t seconds) {
    return FromUnixMilliseconds(std::clamp(seconds, FirstCalendarSecond, LastCalendarSecond) * 1000);
}

DateTime DateTime::FromUnixMilliseconds(std::int64_t milliseconds) {
    DateTime time;
    time.sinceEpoch = std::clamp(milliseconds, FirstCalendarSecond * 1000, LastCalendarSecond * 1000 + 999);
    return time;
}

int DateTime::DaysInMonth(int year, int month) {
    return static_cast<int>(unsigned((std::chrono::year(year) / month / std::chrono::last).day()));
}

int DateTime::Year() const {
    return int(std::chrono::year_month_day(CalendarDayOf(*this)).year());
}

int DateTime::Month() const {
    return static_cast<int>(unsigned(std::chrono::year_month_day(CalendarDayOf(*this)).month()));
}

int DateTime::Day() const {
    return static_cast<int>(unsigned(std::chrono::year_month_day(CalendarDayOf(*this)).day()));
}

DayOfWeek DateTime::Weekday() const {
    return static_cast<DayOfWeek>(std::chrono::weekday(CalendarDayOf(*this)).c_encoding());
}

DateTime DateTime::Date() const {
    return MidnightOf(CalendarDayOf(*this));
}

std::string DateTime::ToString(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const std::size_t width = std::min(pattern.find_first_not_of(pattern.front()), pattern.size());
        text += FormatDateField(*this, pattern.front(), width);
        pattern.remove_prefix(width);
    }
    return text;
}

} // namespace tramvik
