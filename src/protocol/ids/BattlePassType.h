#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The four passes.
TRAMVIK_ENUM(EBattlePassType, int,
    None = 0,
    TransportPass = 1,
    EventPass = 2,
    LeaguePass = 3,
    StandaloneMiniGamePass = 4)

} // namespace tramvik
