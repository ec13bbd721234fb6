#pragma once

#include <cstdint>
#include <string>

namespace tramvik {

/// A notification, with its texts already translated.
struct CNotificationDataDevice {
    std::string ToString() const;

    int Id = 0;
    std::string Title;
    std::string Body;
    std::string SmallIconName;
    std::string LargeIconName;
};

/// A notification and its moment.
struct CDetailedNotificationDataDevice : CNotificationDataDevice {
    std::string ToString() const;

    std::int64_t TriggerEpochTime = 0; ///< By the device's clock.
};

} // namespace tramvik
