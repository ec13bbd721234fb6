/*
 * Defines what the notification hub needs from a provider: scheduling, permission, cancelling and
 * reaction to focus.
 */
#pragma once

#include "platform/scene/Routine.h"
#include "services/notifications/NotificationData.h"

namespace tramvik {

/// One way of posting notifications.
class CNotificationProvider : public Trackable {
public:
    // Has a body that only logs, so an override must do the scheduling.
    virtual void SetNotification(const CNotificationDataDevice& data, int triggerInSeconds);
    virtual bool NotificationsPermissed() const = 0;
    virtual Routine RequestPermission() = 0;
    virtual void CancelNotificationWithId(int id) = 0;
    virtual void CancelAllNotifications() = 0;
    virtual void OnAppFocusChanged(bool hasFocus) = 0;
};

} // namespace tramvik
