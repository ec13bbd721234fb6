#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// What a city building shows over itself.
// clang-format off
TRAMVIK_ENUM(ENameTagBuildingState, int,
    None = 0,
    Package = 1,
    UpgradeProcess = 2,
    RoadError = 3,
    UpgradeAvailable = 4,
    ResourcesRequired = 5)
// clang-format on

} // namespace tramvik
