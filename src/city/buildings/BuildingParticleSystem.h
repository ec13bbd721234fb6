#pragma once

#include "city/grid/Cell.h"
#include "engine/sceneeffects/ParticleSystem.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class GameObject;

TRAMVIK_ENUM(EBuildingParticleType, int, None = 0, Drop = 1, Scaffolding = 2, Upgrade = 3, Fireworks = 4)

/// An effect that is moved to a building and sized to its footprint. By itself, a cloud of dust.
class CBuildingParticleSystem : public CParticleSystem {
public:
    /// With the class that the effect needs.
    static CBuildingParticleSystem& Build(GameObject& root, EBuildingParticleType effect);

    virtual void SetParticleData(Vec3 worldPosition, SInt2 buildingSize);
    /// From its start, even while it plays.
    void Replay();

protected:
    static void Cover(ParticleSystem& emitter, SInt2 buildingSize);
};

/// A claimed upgrade: streaks and cubes that rise out of a glow on the ground.
class CBuildingParticleSystemActivation final : public CBuildingParticleSystem {
public:
    static CBuildingParticleSystemActivation& Build(GameObject& root);

    void SetParticleData(Vec3 worldPosition, SInt2 buildingSize) override;

private:
    Ref<ParticleSystem> activation;
    Ref<ParticleSystem> cubes;
    Ref<ParticleSystem> glow;
};

/// A building's last upgrade. It is as large over any building.
class CBuildingParticleSystemFireworks final : public CBuildingParticleSystem {
public:
    static CBuildingParticleSystemFireworks& Build(GameObject& root);

    void SetParticleData(Vec3 worldPosition, SInt2 buildingSize) override;
};

} // namespace tramvik
