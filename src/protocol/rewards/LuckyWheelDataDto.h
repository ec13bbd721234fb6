#pragma once

#include "platform/json/Members.h"

namespace tramvik {

/// The day's lucky wheel, which client and server generate alike.
struct CLuckyWheelDataDto {
    int Seed = 0;
    int ExecutedSpins = 0;
    int PerfectSpins = 0;

    TRAMVIK_MEMBERS(Seed, ExecutedSpins, PerfectSpins)
};

} // namespace tramvik
