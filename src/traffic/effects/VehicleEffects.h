#pragma once

#include "core/assets/ids/TrafficParticleType.h"
#include "protocol/ids/VehicleId.h"
#include <span>

namespace tramvik {

enum class EEffectPlace {
    /// In place of the usual smoke.
    Exhaust,
    /// Behind the vehicle; on an aircraft, in place of the usual vapour trails.
    Tail,
    Roof,
    Nose,
};

/// An effect that marks one special vehicle out.
struct SVehicleEffect {
    static std::span<const SVehicleEffect> All();

    EVehicleId vehicle;
    EEffectPlace place;
    ETrafficParticleType effect;
};

} // namespace tramvik
