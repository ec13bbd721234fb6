#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The platform a client runs on, sent with every request and shown for other players.
TRAMVIK_ENUM(EPlatform, int,
    None = 0,
    Android = 1,
    IOs = 2,
    Standalone = 3)

} // namespace tramvik
