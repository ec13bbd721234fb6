#pragma once

#include "core/assets/ids/TrafficParticleType.h"
#include "engine/math/Math.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "traffic/manager/TrafficDataQueue.h"
#include "traffic/manager/TrafficValues.h"

namespace tramvik {

class CCurveSegmentBase;
class CTrafficManager;
class CTrafficParticleManager;
class CTrafficVehicleBase;
class ParticleSystem;
class TrailRenderer;

/// Smoke, foam or a trail, lent to a vehicle for one run. Its object has an emitter or a ribbon: the emitter follows
/// the engine's speed, and the ribbon is drawn only while the vehicle is fast.
class CTrafficParticle final : public Component {
public:
    void Init(CTrafficParticleManager& owner, int id);
    void SetState(bool enabled);
    void UpdateEmission();
    /// Keeps a ribbon as wide as its vehicle, which grows and shrinks.
    void UpdateScale();
    void Return();

    int ParticleId = 0;
    Ref<CTrafficVehicleBase> vehicle;

private:
    bool isShown = false;
    Ref<CTrafficParticleManager> manager;
    Ref<ParticleSystem> system;
    Ref<TrailRenderer> trail;
    /// As authored.
    float baseEmission = 0;
    float trailWidth = 0;
};

/// Where on a model an effect goes.
class CTrafficParticleHolder final : public Component {
public:
    explicit CTrafficParticleHolder(ETrafficParticleType effect) : Type(effect) {}

    void SetParticle(CTrafficParticle& effect);
    void SetState(bool shown);
    void Release();

    const ETrafficParticleType Type;

private:
    Ref<CTrafficParticle> particle;
};

/// Switches engine effects off on a part of the segment on its object.
class CTrafficParticleModifier final : public Component {
public:
    explicit CTrafficParticleModifier(CCurveSegmentBase& segment);

    bool IsParticleDisabled(float distance) const;

    /// In the curve's parameter.
    RangedFloat disabledRange{0, 1};

private:
    Ref<CCurveSegmentBase> curveSegment;
};

/// Pools the effects of one vehicle type.
class CTrafficParticleManager final : public Trackable {
public:
    CTrafficParticleManager(CTrafficManager& traffic, GameObject& parent);

    static int GetParticleId(ETrafficParticleType type, ETrafficWorld world);

    void SetParticles(CTrafficVehicleBase& vehicle);
    void UpdateParticles();
    void ReturnParticle(CTrafficParticle& particle);

private:
    CTrafficParticle* Take(ETrafficParticleType type);

    Ref<CTrafficManager> trafficManager;
    Ref<GameObject> holder;
    OrderedMap<int, CTrafficDataQueue<CTrafficParticle>> particles;
    std::vector<Ref<CTrafficParticle>> activeParticles;
};

} // namespace tramvik
