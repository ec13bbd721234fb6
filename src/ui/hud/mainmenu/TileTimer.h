#pragma once

#include "art/kit/Node.h"

namespace tramvik {

/// For views: gives a small tile of the main menu a chip with a countdown, where its caption is. Unlike the caption it
/// has room for two lines. Returns the chip; its "Time" has the `CUiCountdown`.
kit::Node UseTileTimer(const kit::Node& tile);
/// What the chip says of an event that runs from `start` to `end`: the time until the next of the two.
std::string TileTimeOf(std::int64_t start, std::int64_t end);

} // namespace tramvik
