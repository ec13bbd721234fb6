#pragma once

#include "city/grid/Cell.h"
#include "engine/sceneeffects/ParticleSystem.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class GameObject;

TRAMVIK_ENUM(EBuildingParticleType, int, None = 0, Drop = 1, Scaffolding = 2, Upgrade = 3, Fireworks = 4)

/// An effect that is moved to a building and sized to its footprint.
class CBuildingParticleSystem final : public CParticleSystem {
public:
    explicit CBuildingParticleSystem(EBuildingParticleType effect) : type(effect) {}
    static CBuildingParticleSystem& Build(GameObject& root, EBuildingParticleType effect);

    void SetParticleData(Vec3 worldPosition, SInt2 buildingSize);
    /// From its start, even while it plays.
    void Replay();

private:
    EBuildingParticleType type;
};

} // namespace tramvik
