#pragma once

#include "config/game/Continent.h"
#include "traffic/network/TrafficPlan.h"

namespace tramvik {

/// The ways and places of one continent.
STrafficPlan WorldTrafficPlan(EContinent continent);

/// The bridge whose scenery comes with the finished site of a story, if any.
ETrafficInjectType BridgeSuppliedBy(EStoryContract story);

} // namespace tramvik
