/*
 * Gives the device's unique id, the same that CAuthToken reports.
 */
#include "core/auth/DeviceId.h"

#include "platform/os/Device.h"

namespace tramvik {

std::string CDeviceId::UserId() const {
    return Device::UniqueId();
}

} // namespace tramvik
