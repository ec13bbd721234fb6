#pragma once

#include "services/notifications/NotificationData.h"

#include <vector>

namespace tramvik {

/// Keeps the pending notifications between runs. Failures are logged.
class CDeviceNotificationSerializer {
public:
    static std::string FilePath();
    /// A write that fails leaves the old file whole.
    static void Serialize(const std::vector<CDetailedNotificationDataDevice>& notifications);
    static std::vector<CDetailedNotificationDataDevice> Deserialize();
};

} // namespace tramvik
