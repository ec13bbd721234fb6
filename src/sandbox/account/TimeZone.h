#pragma once

#include <cstdint>

namespace tramvik::sandbox {

struct SPlayer;

/// A new day is counted where the player is by then, `offset` seconds from UTC. Whatever was to end at midnight still
/// does, so that moving neither gains a day nor starts an event anew.
void FollowTimeZone(SPlayer& player, std::int64_t offset, std::int64_t now);

} // namespace tramvik::sandbox
