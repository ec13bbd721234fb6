#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The mini-games that run apart from live events.
TRAMVIK_ENUM(EStandAloneMiniGame, int,
    None = 0,
    DeliveryNegotiation = 1)

} // namespace tramvik
