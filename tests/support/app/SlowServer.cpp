/*
 * Makes the thread that brings an answer sleep until the device's clock has passed the answer's
 * due time. HoldBack adds an entry and waits on it; IsHolding marks the entries that are due and
 * wakes the threads; Hurry releases them all. One mutex guards the list and the flag.
 */
#include "support/app/SlowServer.h"

#include "platform/base/DeviceClock.h"
#include "protocol/codec/Settings.h"
#include "protocol/hits/HitResponse.h"

#include <algorithm>

namespace tramvik {

void SlowServer::HoldBack(std::shared_ptr<CHitResponseBase>& answer) {
    constexpr float ClientPatience = CSettings::TIMEOUT_TIME_IN_SEC;
    const float seconds = answerSeconds;
    std::unique_lock lock(mutex);
    if (seconds <= 0 || isHurrying) {
        return;
    }
    // The wait ends at the client's patience at the latest. If that were 10 seconds, 5 would only
    // delay the answer, while 15 would hold it for 10 and then turn it into a timeout.
    const TimeSpan due = DeviceClock::Uptime() + TimeSpan::FromSeconds(std::min(seconds, ClientPatience));
    // A list keeps this iterator valid while other threads insert and erase their own entries.
    const auto place = held.insert(held.end(), {.due = due, .isLost = seconds > ClientPatience});
    released.wait(lock, [place] { return place->isReleased; });
    if (place->isLost) {
        answer = std::make_shared<CHitResponseBase>(EErrorState::ConnectionTimeout);
    }
    held.erase(place);
}

bool SlowServer::IsHolding() {
    const std::scoped_lock lock(mutex);
    isHurrying = false;
    for (SHeldAnswer& answer : held) {
        answer.isReleased |= answer.due <= DeviceClock::Uptime();
    }
    released.notify_all();
    return !std::ranges::all_of(held, &SHeldAnswer::isReleased);
}

void SlowServer::Hurry() {
    const std::scoped_lock lock(mutex);
    isHurrying = true;
    for (SHeldAnswer& answer : held) {
        // Writing the whole entry also resets isLost, so an answer that is hurried along arrives
        // as it was and not as a timeout.
        answer = {.due = answer.due, .isReleased = true};
    }
    released.notify_all();
}

} // namespace tramvik
