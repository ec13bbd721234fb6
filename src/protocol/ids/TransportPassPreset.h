#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kind of rewards that a season's track is built from.
TRAMVIK_ENUM(ETransportPassPreset, int,
    None = 0,
    Vehicles = 1,
    Screws = 2,
    EvolutionItems = 3,
    SpecialItems = 4)

} // namespace tramvik
