#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The situations in which the client asks for a quick offer.
TRAMVIK_ENUM(EQuickOfferTrigger, int,
    None = 0,
    InstantPowerPackLegendary = 1,
    InstantPowerPackEpic = 2,
    CantCompleteContractByLegendary = 3)

} // namespace tramvik
