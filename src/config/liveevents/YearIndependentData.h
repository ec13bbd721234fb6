#pragma once

#include <cstdint>

namespace tramvik {

/// A window that comes back every year on the same calendar days: shown, unlocked, locked and gone.
///
/// Times are Unix seconds. They belong to last year's window while that still runs, else to this year's, even when it
/// is over. An offset, in seconds east of UTC, moves them from UTC midnight to the player's.
struct SYearIndependentData {
    /// The start is the day of the unlock; the rest are numbers of days in a year without a leap day.
    SYearIndependentData(int startDay, int startMonth, int showBeforeStart, int duration, int showAfterEnd);

    std::int64_t GetGenerationStartTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const;
    std::int64_t GetUnlockTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const;
    std::int64_t GetLockTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const;
    std::int64_t GetEndTime(std::int64_t clientTime, std::int64_t timeZoneOffset) const;
    /// The first generation start after `time`, by UTC; it may lie in the next year.
    std::int64_t GetNextGenerationStartTime(std::int64_t time) const;
    /// From the generation start up to but not including the end, by UTC.
    bool Contains(std::int64_t time) const;

    int DaysToShowBeforeStart = 0;
    int Duration = 0;
    int ShowAfterEnd = 0;
    int GenerationStartDay = 0;
    int GenerationStartMonth = 0;
    int EventUnlockDay = 0;
    int EventUnlockMonth = 0;
    int EventLockDay = 0;
    int EventLockMonth = 0;
    int EndDay = 0;
    int EndMonth = 0;

private:
    struct SDateRange {
        std::int64_t Start;
        std::int64_t End;

        bool Contains(std::int64_t time) const { return Start <= time && time < End; }
    };

    /// The range from the given day to the window's end.
    SDateRange Anchor(int startDay, int startMonth, std::int64_t time) const;
};

} // namespace tramvik
