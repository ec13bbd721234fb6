#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Steps of the transport-pass tutorial.
TRAMVIK_ENUM(ETutorialStateTransportPass, int,
    None = 0,
    Started = 1,
    Done = 1000000)

} // namespace tramvik
