#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Whether, and how, the shop's screw box can be taken.
TRAMVIK_ENUM(EScrewBoxState, int,
    None = 0,
    Free = 1,
    ForAd = 2,
    OnCooldown = 3)

} // namespace tramvik
