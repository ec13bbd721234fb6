#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// A building's rotation about the vertical axis, in degrees.
TRAMVIK_ENUM(EBuildingRotation, int,
    _0 = 0,
    _90 = 90,
    _180 = 180,
    _270 = 270)

} // namespace tramvik
