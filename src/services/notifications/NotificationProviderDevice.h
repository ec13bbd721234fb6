#pragma once

#include "services/notifications/DeviceNotificationDispatcher.h"
#include "services/notifications/NotificationProvider.h"
#include "services/notifications/PendingDeviceNotifications.h"

#include <memory>

namespace tramvik {

/// Keeps notifications pending, and lends them to the operating system only while the app is in the background.
class CNotificationProviderDevice final : public CNotificationProvider {
public:
    CNotificationProviderDevice(float red, float green, float blue, float alpha);

    void SetNotification(const CNotificationDataDevice& data, int triggerInSeconds) override;
    bool NotificationsPermissed() const override;
    Routine RequestPermission() override;
    void CancelNotificationWithId(int id) override;
    void CancelAllNotifications() override;
    void OnAppFocusChanged(bool hasFocus) override;

private:
    static std::int64_t CurrentEpochTime();
    void RescheduleAll();

    CPendingDeviceNotifications pendingNotifications;
    std::unique_ptr<IDeviceNotificationDispatcher> dispatcher;
};

} // namespace tramvik
