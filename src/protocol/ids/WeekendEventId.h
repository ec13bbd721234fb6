#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The weekend mini-events.
TRAMVIK_ENUM(EWeekendEventId, int,
    None = 0,
    CityEvent = 1,
    LeveUpEvent = 2)

} // namespace tramvik
