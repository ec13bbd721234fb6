#include "platform/base/DeviceClock.h"

#include "platform/base/BootClock.h"
#include "platform/base/Numeric.h"
#include "platform/base/ProcessState.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace tramvik {
namespace {

/// Times are in microseconds.
struct DeviceClockState {
    std::atomic<bool> frozen = false;
    std::atomic<std::int64_t> frozenCalendar = 0;
    std::atomic<std::int64_t> frozenUptime = 0;
    std::atomic<TimeSpan> frozenUtcOffset;
    std::atomic<std::int64_t> advanced = 0;
};

DeviceClockState deviceClock;

const ResetHook resetDeviceClock([] {
    deviceClock.frozen = false;
    deviceClock.advanced = 0;
});

template <class Clock> std::int64_t MicrosecondsOn() {
    return std::chrono::duration_cast<std::chrono::microseconds>(Clock::now().time_since_epoch()).count();
}

const std::int64_t processStart = MicrosecondsOn<BootClock>();

} // namespace

BootClock::time_point BootClock::now() noexcept {
    std::timespec sinceBoot{};
    clock_gettime(CLOCK_BOOTTIME, &sinceBoot);
    return time_point(std::chrono::seconds(sinceBoot.tv_sec) + std::chrono::nanoseconds(sinceBoot.tv_nsec));
}

DateTime DeviceClock::UtcNow() {
    const std::int64_t base =
        IsFrozen() ? deviceClock.frozenCalendar.load() : MicrosecondsOn<std::chrono::system_clock>();
    return DateTime::FromUnixMilliseconds((base + deviceClock.advanced) / 1000);
}

DateTime DeviceClock::LocalNow() {
    return UtcNow() + UtcOffset();
}

TimeSpan DeviceClock::UtcOffset() {
    if (IsFrozen()) {
        return deviceClock.frozenUtcOffset;
    }
    const std::time_t now = UtcNow().UnixSeconds();
    std::tm local{};
    localtime_r(&now, &local);
    return TimeSpan::FromMilliseconds(local.tm_gmtoff * 1000);
}

TimeSpan DeviceClock::Uptime() {
    const std::int64_t base = IsFrozen() ? deviceClock.frozenUptime.load() : MicrosecondsOn<BootClock>() - processStart;
    return TimeSpan::FromMilliseconds((base + deviceClock.advanced) / 1000);
}

void DeviceClock::Freeze(DateTime now, TimeSpan utcOffset) {
    deviceClock.frozenUptime = (Uptime().TotalMilliseconds()) * 1000;
    deviceClock.frozenCalendar = now.UnixMilliseconds() * 1000;
    deviceClock.frozenUtcOffset = utcOffset;
    deviceClock.advanced = 0;
    deviceClock.frozen = true;
}

bool DeviceClock::IsFrozen() {
    return deviceClock.frozen;
}

void DeviceClock::Advance(double seconds) {
    deviceClock.advanced += ToLong(RoundHalfEven(seconds * 1e6));
}

} // namespace tramvik
