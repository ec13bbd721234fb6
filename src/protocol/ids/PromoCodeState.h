#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The server's verdict on a promotion code.
TRAMVIK_ENUM(EPromoCodeState, int,
    None = 0,
    Expired = 1,
    AlreadyUsed = 2,
    Invalid = 3,
    Valid = 4,
    LowLevel = 5)

} // namespace tramvik
