#include "core/requests/ServerTime.h"

#include "platform/base/DeviceClock.h"

namespace tramvik {

void CServerTime::Init() {
    appStartupTime = DeviceClock::UtcNow();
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
    EpochTime = (lastServerTimestampInMs + RealtimeSinceStartupInMs()) / 1000;
}

} // namespace tramvik
