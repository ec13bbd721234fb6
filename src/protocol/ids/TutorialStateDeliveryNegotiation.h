#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the delivery-negotiation tutorial.
TRAMVIK_ENUM(ETutorialStateDeliveryNegotiation, int,
    None = 0,
    Started = 1,
    Done = 1000000)

} // namespace tramvik
