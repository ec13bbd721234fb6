#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How a player proves who they are.
TRAMVIK_ENUM(ELoginService, int,
    DeviceId = 0,
    GooglePlay = 1,
    AppleLogin = 2,
    AuthToken = 3,
    FaceBook = 4)

} // namespace tramvik
