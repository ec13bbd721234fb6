#pragma once

#include "platform/base/DateTime.h"

namespace tramvik {

/// The device's calendar clock and its stopwatch. Tests freeze and step both. Safe on any thread.
class DeviceClock {
public:
    static DateTime UtcNow();
    /// What the device's own clock face shows.
    static DateTime LocalNow();
    static TimeSpan UtcOffset();
    /// Since the process began. Never goes back.
    static TimeSpan Uptime();

    /// Stops both clocks, the calendar at `now`. From then on only `Advance` moves them.
    static void Freeze(DateTime now, TimeSpan utcOffset = {});
    static bool IsFrozen();
    /// Moves both clocks on, frozen or not. Fractions of a millisecond add up.
    static void Advance(double seconds);
};

} // namespace tramvik
