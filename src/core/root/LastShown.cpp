/*
 * Turns a remembered time stamp into an age by the server's clock.
 */
#include "core/root/LastShown.h"

#include "core/root/BaseGameShortcut.h"

namespace tramvik {

std::int64_t SecondsSinceShown(std::int64_t time) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    // At 1000, a time of 940 gives 60, while 1200 gives 1000 instead of -200.
    return time > now ? now : now - time;
}

} // namespace tramvik
