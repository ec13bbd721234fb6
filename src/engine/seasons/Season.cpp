/*
 * Compares month and day as pairs, month first, and leaves out the year.
 */
#include "engine/seasons/Season.h"

#include "platform/base/DeviceClock.h"

#include <utility>

namespace tramvik {

bool CSeason::IsActive() const {
    const DateTime now = DeviceClock::UtcNow();
    const std::pair today(now.Month(), now.Day());
    const std::pair from(From.Month, From.Day);
    const std::pair to(To.Month, To.Day);
    // From 20 December to 5 January, 3 January passes by the second test, 24 December by the
    // first.
    return from <= to ? from <= today && today <= to : from <= today || today <= to;
}

} // namespace tramvik
