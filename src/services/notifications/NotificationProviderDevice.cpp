/*
 * Keeps the list of pending notifications and moves it to the operating system as the app loses
 * focus. Setting a notification only adds it to the list; losing focus posts the list and saves it
 * to a file, and regaining focus withdraws what was posted. The constructor reloads the file, so
 * the schedule survives a restart.
 */
#include "services/notifications/NotificationProviderDevice.h"

#include "engine/app/Platform.h"
#include "platform/base/DeviceClock.h"
#include "services/notifications/DeviceNotificationSerializer.h"

namespace tramvik {

CNotificationProviderDevice::CNotificationProviderDevice(float red, float green, float blue, float alpha)
    : dispatcher(std::make_unique<CAndroidDeviceNotificationDispatcher>(Color{red, green, blue, alpha})) {
    for (CDetailedNotificationDataDevice& saved : CDeviceNotificationSerializer::Deserialize()) {
        pendingNotifications.Add(std::move(saved));
    }
}

std::int64_t CNotificationProviderDevice::CurrentEpochTime() {
    return DeviceClock::UtcNow().UnixSeconds();
}

void CNotificationProviderDevice::SetNotification(const CNotificationDataDevice& data, int triggerInSeconds) {
    CNotificationProvider::SetNotification(data, triggerInSeconds);
    // Stored as an absolute time, so it stays right across restarts: 600 s set at 1000 gives 1600.
    pendingNotifications.Add({data, CurrentEpochTime() + triggerInSeconds});
}

bool CNotificationProviderDevice::NotificationsPermissed() const {
    return dispatcher->NotificationsPermitted();
}

Routine CNotificationProviderDevice::RequestPermission() {
    co_await dispatcher->RequestAuthorization();
}

void CNotificationProviderDevice::CancelNotificationWithId(int id) {
    // Removed from the list as well, or the next loss of focus would post it again.
    pendingNotifications.Remove(id);
    dispatcher->CancelNotificationWithId(id);
}

void CNotificationProviderDevice::CancelAllNotifications() {
    pendingNotifications.Clear();
    dispatcher->CancelAllNotifications();
}

void CNotificationProviderDevice::OnAppFocusChanged(bool hasFocus) {
    if (CPlatform::IsEditor) {
        return;
    }
    if (hasFocus) {
        // Only the system's copies go; the list stays for the next loss of focus.
        dispatcher->CancelAllNotifications();
    } else {
        RescheduleAll();
        // Saved after rescheduling, so the file gets the list as cleared there.
        CDeviceNotificationSerializer::Serialize(pendingNotifications.GetNotifications());
    }
}

void CNotificationProviderDevice::RescheduleAll() {
    // Withdraws earlier posts first, so that none is posted twice.
    dispatcher->CancelAllNotifications();
    const std::int64_t now = CurrentEpochTime();
    // Comes before the permission check, so the list is cleared even when nothing may be posted.
    pendingNotifications.ClearInvalidNotifications(now);
    if (!dispatcher->NotificationsPermitted()) {
        return;
    }
    for (const CDetailedNotificationDataDevice& notification : pendingNotifications.GetNotifications()) {
        dispatcher->Dispatch(notification, now);
    }
}

} // namespace tramvik
