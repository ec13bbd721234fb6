#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Marks that group offers.
TRAMVIK_FLAGS(EOfferTag, int,
    None = 0,
    StarterPack = 1,
    DispatcherPack = 2,
    EventCratePack = 4,
    QuickOnlyLegendaryCrate = 8,
    CityExpansionPack = 16,
    EventSafePack = 32)

} // namespace tramvik
