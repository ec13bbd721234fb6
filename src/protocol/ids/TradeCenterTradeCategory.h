#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The sections of the trade center's exchange offers.
TRAMVIK_ENUM(ETradeCenterTradeCategory, int,
    None = 0,
    Screws = 1,
    Currencies = 2,
    Materials = 3)

} // namespace tramvik
