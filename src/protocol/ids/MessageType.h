#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The kinds of inbox message.
TRAMVIK_ENUM(EMessageType, int,
    None = 0,
    News = 1,
    ReleaseNotes = 2,
    Information = 3)

} // namespace tramvik
