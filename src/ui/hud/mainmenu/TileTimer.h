#pragma once

#include "art/kit/Node.h"

namespace tramvik {

/// For views: gives a tile of the main menu a chip with a countdown, where its caption is. Unlike the caption it has
/// room for two lines. Returns the chip; its "Time" has the `CUiCountdown`.
kit::Node UseTileTimer(const kit::Node& tile);

} // namespace tramvik
