/*
 * Hands notifications to the operating system's service on a single channel, which the constructor
 * registers before anything can be sent. A dispatch turns an epoch time into a local fire time.
 * Permission is read from the service each time and not stored here.
 */
#include "services/notifications/DeviceNotificationDispatcher.h"

#include "engine/logging/Debug.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

// Ties each sent notification to the registered channel, so both calls must use the same id.
constexpr const char* NotificationChannelId = "channel_id";

} // namespace

CAndroidDeviceNotificationDispatcher::CAndroidDeviceNotificationDispatcher(Color color) : notificationColor(color) {
    Outside().notifications->RegisterChannel({.Id = NotificationChannelId,
                                              .Name = "Default Channel",
                                              .Description = "Generic notifications",
                                              .CanShowBadge = true,
                                              .EnableVibration = true});
}

bool CAndroidDeviceNotificationDispatcher::NotificationsPermitted() const {
    return Outside().notifications->Permission() == ENotificationPermission::Allowed;
}

void CAndroidDeviceNotificationDispatcher::Dispatch(const CDetailedNotificationDataDevice& notification,
                                                    std::int64_t currentTime) {
    // Both times must be seconds of the same epoch. With a trigger of 1600 and a current time of
    // 1000 the delay is 600, and the notification fires 600 s after the local time read below.
    const double delay = static_cast<double>(notification.TriggerEpochTime - currentTime);
    const SSystemNotification posted{.Id = notification.Id,
                                     .Title = notification.Title,
                                     .Text = notification.Body,
                                     .SmallIcon = notification.SmallIconName,
                                     .LargeIcon = notification.LargeIconName,
                                     .Tint = notificationColor,
                                     .FireTime = DeviceClock::LocalNow().AddSeconds(delay)};
    Outside().notifications->Send(posted, NotificationChannelId);
}

Routine CAndroidDeviceNotificationDispatcher::RequestAuthorization() {
    // Held in a local, so the wait keeps asking the same service across suspensions.
    const auto service = Outside().notifications;
    service->RequestPermission();
    // Ends as soon as the request is no longer pending, whether it was granted or refused. The
    // caller has to ask NotificationsPermitted for the outcome.
    co_await WaitWhile([&] { return service->Permission() == ENotificationPermission::RequestPending; });
    CDebug::LogConsole(Format("Notification permission {0}", service->Permission()));
}

void CAndroidDeviceNotificationDispatcher::CancelNotificationWithId(int id) {
    Outside().notifications->Cancel(id);
}

void CAndroidDeviceNotificationDispatcher::CancelAllNotifications() {
    Outside().notifications->CancelAll();
}

} // namespace tramvik
