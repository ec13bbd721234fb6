#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the league tutorial.
TRAMVIK_ENUM(ETutorialStateLeagues, int,
    None = 0,
    Started = 1,
    Done = 1000000)

} // namespace tramvik
