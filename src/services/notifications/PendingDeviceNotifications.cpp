/*
 * Keeps the vector sorted by trigger time at every insertion, so readers get it in order without
 * sorting.
 */
#include "services/notifications/PendingDeviceNotifications.h"

#include <algorithm>

namespace tramvik {

void CPendingDeviceNotifications::Add(CDetailedNotificationDataDevice notification) {
    Remove(notification.Id);
    // The search relies on that order and runs after the removal, which would invalidate its
    // iterator. Adding 20 to 10, 20, 30 gives a place before 30.
    const auto later = std::ranges::upper_bound(pendingNotifications, notification.TriggerEpochTime, {},
                                                &CDetailedNotificationDataDevice::TriggerEpochTime);
    pendingNotifications.insert(later, std::move(notification));
}

void CPendingDeviceNotifications::Remove(int id) {
    std::erase_if(pendingNotifications, [id](const auto& pending) { return pending.Id == id; });
}

void CPendingDeviceNotifications::ClearInvalidNotifications(std::int64_t currentTime) {
    std::erase_if(pendingNotifications,
                  [currentTime](const auto& pending) { return pending.TriggerEpochTime < currentTime; });
}

} // namespace tramvik
