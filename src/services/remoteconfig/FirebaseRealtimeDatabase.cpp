#include "services/remoteconfig/FirebaseRealtimeDatabase.h"

#include "platform/base/DeviceClock.h"
#include "services/outside/CloudServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

constexpr TimeSpan DatabaseTimeLimit = TimeSpan::FromMilliseconds(5000);

} // namespace

CFirebaseRealtimeDatabase::Fetch::Fetch(const std::vector<std::string>& path)
    : deadline(DeviceClock::Uptime() + DatabaseTimeLimit) {
    Outside().database->Read(path, Bind(this, &Fetch::OnRead));
}

bool CFirebaseRealtimeDatabase::Fetch::IsDone() const {
    return isAnswered || DeviceClock::Uptime() >= deadline;
}

void CFirebaseRealtimeDatabase::Fetch::OnRead(const std::optional<std::string>& json) {
    response = json.value_or("");
    isAnswered = true;
}

} // namespace tramvik
