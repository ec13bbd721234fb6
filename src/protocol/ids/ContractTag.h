#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// A mark on a contract; `LeaguePremium` needs the premium league pass.
TRAMVIK_ENUM(EContractTag, int,
    None = 0,
    LeaguePremium = 1)

} // namespace tramvik
