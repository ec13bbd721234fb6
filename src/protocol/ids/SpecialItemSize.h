#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Size classes of a special-item reward.
TRAMVIK_ENUM(ESpecialItemSize, int,
    None = 0,
    Small = 1,
    Medium = 2,
    Large = 3)

} // namespace tramvik
