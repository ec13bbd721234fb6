/*
 * Starts a database read on construction and lets the caller poll until an answer or the deadline
 * comes. Each poll also updates the timing state, so IsDone must be called regularly.
 */
#include "services/remoteconfig/FirebaseRealtimeDatabase.h"

#include "platform/base/DeviceClock.h"
#include "services/outside/CloudServices.h"
#include "services/outside/Outside.h"

#include <utility>

namespace tramvik {

namespace {

constexpr TimeSpan DatabaseTimeLimit = TimeSpan::FromMilliseconds(5000);
constexpr TimeSpan LongestWakingFrame = TimeSpan::FromMilliseconds(1000);

} // namespace

CFirebaseRealtimeDatabase::Fetch::Fetch(const std::vector<std::string>& path)
    : deadline(DeviceClock::Uptime() + DatabaseTimeLimit), lastAsked(DeviceClock::Uptime()) {
    Outside().database->Read(path, Bind(this, &Fetch::OnRead));
}

bool CFirebaseRealtimeDatabase::Fetch::IsDone() const {
    // The answer could not come while the device slept, so that time says nothing about the network.
    const TimeSpan now = DeviceClock::Uptime();
    // A gap of 60 seconds between polls moves the deadline by 59, so one second of it still
    // counts.
    if (const TimeSpan gap = now - std::exchange(lastAsked, now); gap > LongestWakingFrame) {
        deadline = deadline + (gap - LongestWakingFrame);
    }
    return isAnswered || now >= deadline;
}

void CFirebaseRealtimeDatabase::Fetch::OnRead(const std::optional<std::string>& json) {
    // A missing answer becomes empty text, which IsSuccess reports as failure.
    response = json.value_or("");
    isAnswered = true;
}

} // namespace tramvik
