#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Dispatchers.
TRAMVIK_ENUM(EDispatcher, int,
    None = 0,
    Peter = 1,
    John = 2,
    Lucy = 3,
    Jacob = 4,
    Caroline = 5,
    Maurice = 6,
    Oliver = 7,
    Kiara = 8,
    TJ = 9,
    Emily = 10,
    Sebastian = 11,
    Luna = 12,
    Nela = 13,
    Sanjeev = 14,
    Wendy = 15,
    Yuki = 16,
    Isabella = 17)

} // namespace tramvik
