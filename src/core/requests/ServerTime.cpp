/*
 * Estimates the server's time by adding the device time passed since the last Init to the last
 * time stamp, and notices when the device's clock has been changed.
 */
#include "core/requests/ServerTime.h"

#include "platform/base/DeviceClock.h"
#include "protocol/values/ServerData.h"

#include <cmath>

namespace tramvik {

namespace {

/// By the device's clock, so it changes only when that is set.
DateTime ProcessStartTime() {
    return DeviceClock::UtcNow() - DeviceClock::Uptime();
}

} // namespace

void CServerTime::Init() {
    appStartupTime = DeviceClock::UtcNow();
    processStartTime = ProcessStartTime();
    Update();
}

void CServerTime::OnTimestampReceived(std::int64_t timestampInMs) {
    lastServerTimestampInMs = timestampInMs;
    Init();
}

std::int64_t CServerTime::RealtimeSinceStartupInMs() const {
    return (DeviceClock::UtcNow() - appStartupTime).TotalMilliseconds();
}

void CServerTime::Update() {
    // Whole seconds, rounded down: a stamp of 1,000,500 ms and 2,600 ms passed give 1003.
    EpochTime = (lastServerTimestampInMs + RealtimeSinceStartupInMs()) / 1000;
    // Setting the device's clock shifts the computed process start by the same amount, forwards or
    // backwards.
    const double step = (ProcessStartTime() - processStartTime).TotalSeconds();
    hasBeenSet = std::abs(step) > CServerData::TimeValidationToleranceInSecs;
}

} // namespace tramvik
