#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The vehicles that belong to nobody and only liven the roads up.
TRAMVIK_ENUM(ETrafficEnviroType, int, None = 0, Bus = 1, Van = 2, Sedan = 3, DeliveryGuy = 4)

} // namespace tramvik
