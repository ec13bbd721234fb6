#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/Dispatcher.h"

#include <string>

namespace tramvik {

/// A dispatcher granted for a time.
struct SDispatcherReward {
    EDispatcher Id{};
    int DurationInSeconds = 0;

    std::string ToString() const;
    bool operator==(const SDispatcherReward&) const = default;

    TRAMVIK_MEMBERS(Id, DurationInSeconds)
};

} // namespace tramvik
