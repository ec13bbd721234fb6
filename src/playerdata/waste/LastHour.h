#pragma once

#include "core/root/BaseGameShortcut.h"
#include <cstdint>

namespace tramvik {

/// Whether a server time lies less than an hour back.
inline bool IsWithinLastHour(std::int64_t time) {
    constexpr std::int64_t secondsPerHour = 3600;
    return CBaseGameShortcut::EpochTime() - time < secondsPerHour;
}

} // namespace tramvik
