#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The tutorials that a development build asks the server to skip.
TRAMVIK_FLAGS(ESkipTutorial, int,
    None = 0,
    WorldAndFactory = 1,
    TransportPass = 4,
    Leagues = 16,
    MiniGame = 32,
    CargoTerminal = 64,
    StandaloneMiniGame = 128,
    All = -1)

} // namespace tramvik
