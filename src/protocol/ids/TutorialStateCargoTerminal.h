#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the cargo-terminal tutorial.
TRAMVIK_ENUM(ETutorialStateCargoTerminal, int,
    None = 0,
    Started = 1,
    Done = 1000000)

} // namespace tramvik
