#pragma once

#include <cstdint>
#include <functional>

namespace tramvik::sandbox {

struct SPlayer;

/// The first day of 2026. The game is younger, so no earlier date is right.
constexpr std::int64_t EarliestRightTime = 1'767'225'600;

/// Calls `change` with every date of the player's records, however deep it lies. Nothing but a date has 64 bits and
/// such a size.
void ForEachDate(SPlayer& player, const std::function<void(std::int64_t&)>& change);

} // namespace tramvik::sandbox
