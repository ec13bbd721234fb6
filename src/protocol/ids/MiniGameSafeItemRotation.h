#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How an item lies on a safe's grid.
TRAMVIK_ENUM(EMiniGameSafeItemRotation, int,
    None = 0,
    Horizontal = 1,
    Vertical = 2)

} // namespace tramvik
