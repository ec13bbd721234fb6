#pragma once

#include "config/game/Continent.h"
#include "traffic/network/TrafficPlan.h"

namespace tramvik {

/// The ways and places of one continent, for a traffic scale of `WorldLayout::VehicleScale`.
STrafficPlan WorldTrafficPlan(EContinent continent);

} // namespace tramvik
