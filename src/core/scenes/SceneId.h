#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

TRAMVIK_ENUM(ESceneId, int, None = 0, Blank = 1, ConnectionScreen = 2, Base = 3, City = 4, World = 5, VehicleLiveBase = 6,
             CrateOpening = 7, BuildingLive = 8, VehicleLiveAir = 50, VehicleLiveRails = 51, VehicleLiveRoad = 52,
             VehicleLiveSea = 53, Region1 = 100, Region2 = 101, Region3 = 102, Region4 = 103, Region5 = 104, Region6 = 105,
             Region7 = 106, Region8 = 107, Region9 = 108, Continent1 = 1000, Continent2 = 1001, Continent3 = 1002)

} // namespace tramvik
