#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The tabs of a building's detail menu.
TRAMVIK_ENUM(EBuildingDetailTabId, int, None = 0, Upgrade = 1, CityHall = 2, Headquarters = 3, Workshop = 4)

} // namespace tramvik
