#pragma once

#include "art/kit/Node.h"

namespace tramvik {

class CUiCountdown;

/// For views: gives a small tile of the main menu a chip with a countdown, where its caption is. Returns the chip; its
/// "Time" has the `CUiCountdown`.
kit::Node UseTileTimer(const kit::Node& tile);
/// What that countdown says of an event that runs from `start` to `end`: the time until the next of the two. A clock
/// beside it tells that the event is yet to start.
std::string TileTimeOf(const CUiCountdown& countdown, std::int64_t start, std::int64_t end);

} // namespace tramvik
