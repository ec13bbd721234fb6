#pragma once

#include "playerdata/rewards/ParticleSourcePositions.h"

namespace tramvik {

/// How many particles stand for an amount.
class CParticleAmounts {
public:
    static int Convert(int value, EParticleModule kind);
};

} // namespace tramvik
