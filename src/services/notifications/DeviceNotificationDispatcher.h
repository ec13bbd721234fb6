/*
 * Separates scheduling logic from the operating system's notification service by an interface,
 * with one implementation for Android.
 */
#pragma once

#include "platform/base/Color.h"
#include "platform/scene/Routine.h"
#include "services/notifications/NotificationData.h"

namespace tramvik {

/// The operating system's side of device notifications.
class IDeviceNotificationDispatcher : public Trackable {
public:
    virtual bool NotificationsPermitted() const = 0;
    // The current time is passed in so that a batch can share one reading; it must count seconds
    // from the same epoch as the trigger.
    virtual void Dispatch(const CDetailedNotificationDataDevice& notification, std::int64_t currentTime) = 0;
    // Finishes once the user has answered, but does not return the answer.
    virtual Routine RequestAuthorization() = 0;
    virtual void CancelNotificationWithId(int id) = 0;
    virtual void CancelAllNotifications() = 0;
};

/// Posts on one channel, which it registers.
class CAndroidDeviceNotificationDispatcher final : public IDeviceNotificationDispatcher {
public:
    explicit CAndroidDeviceNotificationDispatcher(Color color);

    bool NotificationsPermitted() const override;
    void Dispatch(const CDetailedNotificationDataDevice& notification, std::int64_t currentTime) override;
    Routine RequestAuthorization() override;
    void CancelNotificationWithId(int id) override;
    void CancelAllNotifications() override;

private:
    // Fixed at construction and used as the tint of each notification sent.
    Color notificationColor;
};

} // namespace tramvik
