#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

TRAMVIK_FLAGS(EGameMode, int, None = 0, City = 1, World = 2, VehicleLive = 4, CrateOpening = 8, BuildingLive = 16, All = -1)

} // namespace tramvik
