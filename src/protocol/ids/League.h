#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// League ranks.
TRAMVIK_ENUM(ELeague, int,
    None = 0,
    Wood1 = 1,
    Wood2 = 2,
    Wood3 = 3,
    Bronze1 = 4,
    Bronze2 = 5,
    Bronze3 = 6,
    Silver1 = 7,
    Silver2 = 8,
    Silver3 = 9,
    Gold1 = 10,
    Gold2 = 11,
    Gold3 = 12)

} // namespace tramvik
