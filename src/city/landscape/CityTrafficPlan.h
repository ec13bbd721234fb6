#pragma once

#include "traffic/network/TrafficPlan.h"

namespace tramvik {

/// The ways round the player's city, and where the company's vehicles park.
STrafficPlan CityTrafficPlan();

} // namespace tramvik
