#pragma once

#include <cstdint>

namespace tramvik {

/// For what this device remembers to have shown last at `time`. If that has yet to come, the clock was ahead then, and
/// it counts as never shown.
std::int64_t SecondsSinceShown(std::int64_t time);

} // namespace tramvik
