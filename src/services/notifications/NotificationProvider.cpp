/*
 * Logs a requested notification, with its delay and resulting local time, when logs are enabled.
 * It schedules nothing, so an override calls it for the log and does the posting itself.
 */
#include "services/notifications/NotificationProvider.h"

#include "engine/config/ConfigKalvex.h"
#include "engine/logging/Debug.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"

namespace tramvik {

void CNotificationProvider::SetNotification(const CNotificationDataDevice& data, int triggerInSeconds) {
    if (CConfigKalvex::Instance().EnableLogs) {
        CDebug::LogConsole(Format("A notification comes in {0} s, at {1}: {2}", triggerInSeconds,
                                  DeviceClock::LocalNow().AddSeconds(triggerInSeconds), data));
    }
}

} // namespace tramvik
