#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The audience of an inbox message; only the server reads it.
TRAMVIK_FLAGS(EMessageFlag, int,
    None = 0,
    OnlyPayers = 1,
    OnlyNonPayers = 2,
    PlayerLevelMoreThen100 = 4,
    All = -1)

} // namespace tramvik
