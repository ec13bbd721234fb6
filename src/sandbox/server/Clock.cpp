/*
 * Keeps server time as a millisecond offset from the device's clock; setting the time changes only
 * that offset.
 */
#include "sandbox/server/Clock.h"

#include "platform/base/DeviceClock.h"

namespace tramvik::sandbox {

std::int64_t CClock::NowInMs() const {
    return DeviceClock::UtcNow().UnixMilliseconds() + offsetInMs;
}

void CClock::Set(std::int64_t unixSeconds) {
    offsetInMs = unixSeconds * 1000 - DeviceClock::UtcNow().UnixMilliseconds();
}

} // namespace tramvik::sandbox
