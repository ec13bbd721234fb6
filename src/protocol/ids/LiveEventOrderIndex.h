#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Which occurrences of a live event are meant.
TRAMVIK_FLAGS(ELiveEventOrderIndex, int,
    None = 0,
    First = 1,
    Second = 2,
    Third = 4,
    Fourth = 8,
    Fifth = 16,
    Sixth = 32,
    Seventh = 64,
    Eighth = 128,
    Ninth = 256,
    All = -1)

} // namespace tramvik
