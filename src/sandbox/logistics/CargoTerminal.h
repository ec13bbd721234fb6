#pragma once

#include "protocol/ids/VehicleId.h"

namespace tramvik::sandbox {

class CTurn;

bool IsParked(const CTurn& turn, EVehicleId vehicle);
/// Gives the vehicle of the terminal's tutorial, fully upgraded and in its slot.
void ParkTutorialVehicle(CTurn& turn);

} // namespace tramvik::sandbox
