#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Kinds of contract.
TRAMVIK_ENUM(EContractType, int,
    None = 0,
    Story = 1,
    Casual = 2,
    Vip = 3,
    League = 4)

} // namespace tramvik
