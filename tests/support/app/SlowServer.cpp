#include "support/app/SlowServer.h"

#include "platform/base/DeviceClock.h"
#include "protocol/codec/Settings.h"
#include "protocol/hits/HitResponse.h"

#include <algorithm>

namespace tramvik {

void SlowServer::HoldBack(std::shared_ptr<CHitResponseBase>& answer) {
    constexpr float ClientPatience = CSettings::TIMEOUT_TIME_IN_SEC;
    const float seconds = answerSeconds;
    if (seconds <= 0) {
        return;
    }
    std::unique_lock lock(mutex);
    const TimeSpan due = DeviceClock::Uptime() + TimeSpan::FromSeconds(std::min(seconds, ClientPatience));
    const auto place = held.insert(due);
    released.wait(lock, [&] { return isHurrying || releasedUntil >= due; });
    held.erase(place);
    if (seconds > ClientPatience && !isHurrying) {
        answer = std::make_shared<CHitResponseBase>(EErrorState::ConnectionTimeout);
    }
}

bool SlowServer::IsHolding() {
    const std::scoped_lock lock(mutex);
    isHurrying = false;
    releasedUntil = DeviceClock::Uptime();
    released.notify_all();
    return !held.empty() && *held.rbegin() > releasedUntil;
}

void SlowServer::Hurry() {
    const std::scoped_lock lock(mutex);
    isHurrying = true;
    released.notify_all();
}

} // namespace tramvik
