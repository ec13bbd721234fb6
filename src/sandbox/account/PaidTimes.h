#pragma once

#include <cstdint>

namespace tramvik::sandbox {

struct SPlayer;

/// Notes the last run, and what no request has added. Each start calls it before it moves any date.
void NotePaidTimes(SPlayer& player);

/// Sets the end of whatever is paid for by time, so that a clock that was wrong takes nothing from it. What was bought
/// by a clock that contradicts `now` begins now.
void BeginPaidTimes(SPlayer& player, std::int64_t now);

/// The same for those of a season that has come back with the clock.
void BeginBoosters(SPlayer& player, std::int64_t now);

} // namespace tramvik::sandbox
