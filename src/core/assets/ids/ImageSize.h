#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// How large a picture is at its native size.
TRAMVIK_ENUM(EImageSize, int, None = 0, Xs = 1, S_or_M = 3, L_or_Xl = 5)

} // namespace tramvik
