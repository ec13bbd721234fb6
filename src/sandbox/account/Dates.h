#pragma once

#include <cstdint>
#include <functional>

namespace tramvik::sandbox {

struct SPlayer;

/// Calls `change` with every date of the player's records, however deep it lies. Nothing but a date has 64 bits and
/// such a size.
void ForEachDate(SPlayer& player, const std::function<void(std::int64_t&)>& change);

} // namespace tramvik::sandbox
