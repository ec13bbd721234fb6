/*
 * Writes the running time to a crash key on every tenth second.
 */
#include "services/crash/TimeCrashilitcsLogger.h"

#include "platform/base/Format.h"
#include "platform/scene/Time.h"
#include "services/remoteconfig/FirebaseTramvik.h"

#include <utility>

namespace tramvik {

void CTimeCrashilitcsLogger::Update() {
    constexpr int IntervalSeconds = 10;
    const int seconds = static_cast<int>(Time::Now());
    // Frames at 10.2 and 10.9 both give 10, so only the first writes.
    if (std::exchange(lastLoggedTime, seconds) != seconds && seconds % IntervalSeconds == 0) {
        CFirebaseTramvik::SetCrashlyticsKey("Time", ToString(seconds));
    }
}

} // namespace tramvik
