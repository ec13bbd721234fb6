#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Selects the copies of a value: the client's own, the one that the server confirmed, or both.
TRAMVIK_FLAGS(EPlayerDataType, int, None = 0, Local = 1, Remote = 2, All = -1)

} // namespace tramvik
