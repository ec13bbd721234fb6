#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// When the player wants to hear that dispatchers are back.
TRAMVIK_ENUM(ENotificationsSettings, int, Unset = 0, AllIdle = 1, FirstIdle = 2, None = 3)

} // namespace tramvik
