#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How damaged a safe's box is.
TRAMVIK_ENUM(EMiniGameSafeBoxDurability, int,
    Intact = 0,
    Stage01 = 1,
    Stage02 = 2,
    Destroyed = 999)

} // namespace tramvik
