#pragma once

#include <atomic>
#include <cstdint>

namespace tramvik::sandbox {

/// The server's time: the device's clock plus an offset, so it steps when a test steps that clock.
class CClock {
public:
    /// Unix seconds.
    std::int64_t Now() const { return NowInMs() / 1000; }
    std::int64_t NowInMs() const;

    void Set(std::int64_t unixSeconds);
    void Advance(std::int64_t seconds) { offsetInMs += seconds * 1000; }

private:
    std::atomic<std::int64_t> offsetInMs = 0;
};

} // namespace tramvik::sandbox
