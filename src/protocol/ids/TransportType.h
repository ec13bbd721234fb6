#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Kind of transport of a vehicle, a flag set.
TRAMVIK_FLAGS(ETransportType, int,
    None = 0,
    Sea = 1,
    Air = 2,
    Rail = 4,
    Road = 8,
    All = 15)

} // namespace tramvik
