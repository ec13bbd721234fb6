#pragma once

#include "platform/base/Trackable.h"

#include <optional>
#include <string>

namespace tramvik {

/// The device's advertising id, once the platform has answered.
class CAdvertisingIdProvider final : public Trackable {
public:
    CAdvertisingIdProvider();

    std::optional<std::string> Advertisingid;
    bool Trackingenabled = false;
};

} // namespace tramvik
