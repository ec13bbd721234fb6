/*
 * Renders notifications as text for logs; the detailed form extends the base text, so a trigger of
 * 1600 ends it with "TriggerEpochTime: 1600".
 */
#include "services/notifications/NotificationData.h"

#include "platform/base/Format.h"

namespace tramvik {

std::string CNotificationDataDevice::ToString() const {
    return Format("Id: {0}, Title: {1}, Body: {2}, SmallIconName: {3}, LargeIconName: {4}", Id, Title, Body,
                  SmallIconName, LargeIconName);
}

std::string CDetailedNotificationDataDevice::ToString() const {
    return Format("{0}, TriggerEpochTime: {1}", CNotificationDataDevice::ToString(), TriggerEpochTime);
}

} // namespace tramvik
