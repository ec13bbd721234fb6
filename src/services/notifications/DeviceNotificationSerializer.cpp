/*
 * Saves the notification schedule as a JSON file and reads it back. Both directions run guarded,
 * so a broken or unwritable file costs the schedule and does not stop the caller.
 */
#include "services/notifications/DeviceNotificationSerializer.h"

#include "platform/base/Log.h"
#include "platform/json/Json.h"
#include "platform/json/Members.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {

namespace {

// Adds the JSON member list in a derived type, which keeps the plain data type free of
// serialization.
struct CSerializedNotification : CDetailedNotificationDataDevice {
    TRAMVIK_MEMBERS(Id, Title, Body, SmallIconName, LargeIconName, TriggerEpochTime)
};

struct CSerializedData {
    std::optional<std::vector<CSerializedNotification>> notifications;

    TRAMVIK_MEMBERS(notifications)
};

std::vector<CDetailedNotificationDataDevice> ReadSchedule(const std::string& path) {
    const std::optional<std::string> json = Files::Read(path);
    if (!json) {
        throw FileError("The notification schedule cannot be read");
    }
    const auto data = FromJson<std::optional<CSerializedData>>(*json);
    // A file holding JSON null counts as an empty schedule, while an object without the list is an
    // error.
    if (!data) {
        return {};
    }
    if (!data->notifications) {
        throw Exception("The notification schedule has no \"notifications\"");
    }
    return {data->notifications->begin(), data->notifications->end()};
}

} // namespace

std::string CDeviceNotificationSerializer::FilePath() {
    return Paths::Data("notifications_data.txt");
}

void CDeviceNotificationSerializer::Serialize(const std::vector<CDetailedNotificationDataDevice>& notifications) {
    // The list exists from the start, so an empty schedule is written as an empty list, which
    // ReadSchedule accepts.
    CSerializedData data{std::vector<CSerializedNotification>()};
    for (const CDetailedNotificationDataDevice& notification : notifications) {
        data.notifications->push_back({notification});
    }
    RunGuarded([&] { Files::Write(FilePath(), ToJson(data)); });
}

std::vector<CDetailedNotificationDataDevice> CDeviceNotificationSerializer::Deserialize() {
    std::vector<CDetailedNotificationDataDevice> notifications;
    if (Files::Exists(FilePath())) {
        // The assignment happens only after a complete read, so a failure leaves the result empty
        // and never half filled.
        RunGuarded([&] { notifications = ReadSchedule(FilePath()); });
    }
    return notifications;
}

} // namespace tramvik
