#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// What a dispatcher is doing.
TRAMVIK_ENUM(EDispatcherStatus, int,
    Free = 0,
    GoForMaterial = 1,
    GoForContract = 2)

} // namespace tramvik
