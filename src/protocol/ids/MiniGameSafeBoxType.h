#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kinds of box that cover a safe's cells.
TRAMVIK_ENUM(EMiniGameSafeBoxType, int,
    None = 0,
    Wooden = 1,
    Reinforced = 2,
    Golden = 3)

} // namespace tramvik
