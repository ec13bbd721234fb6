#pragma once

#include "services/notifications/NotificationData.h"

#include <vector>

namespace tramvik {

/// The notifications that are still to come: one for each id, earliest first.
class CPendingDeviceNotifications {
public:
    /// It goes after those with the same moment.
    void Add(CDetailedNotificationDataDevice notification);
    void Remove(int id);
    void Clear() { pendingNotifications.clear(); }
    /// One that is due exactly now stays.
    void ClearInvalidNotifications(std::int64_t currentTime);
    const std::vector<CDetailedNotificationDataDevice>& GetNotifications() const { return pendingNotifications; }

private:
    std::vector<CDetailedNotificationDataDevice> pendingNotifications;
};

} // namespace tramvik
