#pragma once

#include <cstdint>

namespace tramvik {

class CTimeConstHelper {
public:
    /// Whether `targetTime` is still to come, and less than a day away. Both are in seconds.
    static constexpr bool DayBefore(std::int64_t currentTime, std::int64_t targetTime) {
        constexpr std::uint64_t SecondsInDay = 86'400;
        return static_cast<std::uint64_t>(targetTime) - static_cast<std::uint64_t>(currentTime) - 1 < SecondsInDay - 1;
    }
};

} // namespace tramvik
