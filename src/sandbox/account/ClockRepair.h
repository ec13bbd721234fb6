#pragma once

#include <cstdint>

namespace tramvik::sandbox {

struct SPlayer;

/// Mends what was dated while the clock was ahead, as a last action after `now` shows. What had happened by then has
/// happened now, and what was still to come keeps the days that were left. Seasons end as they would have, and a league
/// and what was paid for last as long as they should; if it is `now` that is wrong, they get their ends back when the
/// clock does.
void RepairDates(SPlayer& player, std::int64_t now);

} // namespace tramvik::sandbox
