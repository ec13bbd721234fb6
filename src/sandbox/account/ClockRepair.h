#pragma once

#include <cstdint>

namespace tramvik::sandbox {

struct SPlayer;

/// Mends what was dated while the clock was ahead, as a last action after `now` shows. What had happened by then has
/// happened now, and what was still to come keeps the days that were left.
void RepairDates(SPlayer& player, std::int64_t now);

} // namespace tramvik::sandbox
