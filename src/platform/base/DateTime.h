#pragma once

#include "platform/base/Enum.h"

#include <compare>

namespace tramvik {

TRAMVIK_ENUM(DayOfWeek, int, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

/// A length of time, to the millisecond.
class TimeSpan {
public:
    constexpr TimeSpan() = default;
    static constexpr TimeSpan FromMilliseconds(std::int64_t milliseconds) { return TimeSpan(milliseconds); }
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86'400); }

    /// The parts that a clock would show: `Hours` is below 24.
    int Days() const { return static_cast<int>(milliseconds / 86'400'000); }
    int Hours() const { return static_cast<int>(milliseconds / 3'600'000 % 24); }
    int Minutes() const { return static_cast<int>(milliseconds / 60'000 % 60); }
    int Seconds() const { return static_cast<int>(milliseconds / 1000 % 60); }

    std::int64_t TotalMilliseconds() const { return milliseconds; }
    double TotalSeconds() const { return static_cast<double>(milliseconds) / 1000; }

    TimeSpan operator+(TimeSpan other) const { return TimeSpan(milliseconds + other.milliseconds); }
    TimeSpan operator-(TimeSpan other) const { return TimeSpan(milliseconds - other.milliseconds); }
    auto operator<=>(const TimeSpan&) const = default;

private:
    constexpr explicit TimeSpan(std::int64_t milliseconds) : milliseconds(milliseconds) {}

    std::int64_t milliseconds = 0;
};

/// A moment of the UTC calendar, to the millisecond. The default is the Unix epoch.
class DateTime {
public:
    constexpr DateTime() = default;
    /// Throws when there is no such date.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    /// Times outside the years 1 to 9999 give the nearest moment inside them.
    static DateTime FromUnixSeconds(std::int64_t seconds);
    static DateTime FromUnixMilliseconds(std::int64_t milliseconds);

    static int DaysInMonth(int year, int month);

    /// Truncated toward zero.
    std::int64_t UnixSeconds() const { return sinceEpoch / 1000; }
    std::int64_t UnixMilliseconds() const { return sinceEpoch; }

    int Year() const;
    int Month() const;
    int Day() const;
    DayOfWeek Weekday() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    /// The midnight that began this day.
    DateTime Date() const;
    TimeSpan TimeOfDay() const { return *this - Date(); }

    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }

    /// The pattern's letters: yyyy yy, MMMM MMM MM M, dd d, HH H, hh h, tt, mm m, ss s, fff. Others are copied.
    std::string ToString(std::string_view pattern = "yyyy-MM-dd HH:mm:ss") const;

    DateTime operator+(TimeSpan span) const { return FromUnixMilliseconds(sinceEpoch + span.TotalMilliseconds()); }
    DateTime operator-(TimeSpan span) const { return FromUnixMilliseconds(sinceEpoch - span.TotalMilliseconds()); }
    TimeSpan operator-(DateTime other) const { return TimeSpan::FromMilliseconds(sinceEpoch - other.sinceEpoch); }
    auto operator<=>(const DateTime&) const = default;

private:
    std::int64_t sinceEpoch = 0;
};

} // namespace tramvik
