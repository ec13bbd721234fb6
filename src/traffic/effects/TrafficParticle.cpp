/*
 * Lends pooled effects to the anchors on a vehicle and takes them back after its run. SetParticles
 * binds an effect to the vehicle and lists it as active, UpdateParticles then adjusts the active
 * ones, and a holder's Release sends its effect back to the pool through Return. Effects arrive
 * hidden, so the updates change nothing until the holder's SetState shows them. A shown effect
 * must have its vehicle set, since the updates read it unchecked.
 */
#include "traffic/effects/TrafficParticle.h"

#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/particles/TrailRenderer.h"
#include "platform/scene/GameObject.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

constexpr float TrailSpeedRatio = 0.6f;

// Added to the authored rate times the speed ratio. With an authored rate of 10, an aircraft emits
// nothing up to ratio 0.2, while a train still emits at rate 1 when it stands.
float EmissionOffset(const CTrafficVehicleBase& vehicle) {
    return vehicle.IsAircraft() ? -2.f : vehicle.Type() == ETrafficVehicleType::Train ? 1.f : 0.f;
}

} // namespace

void CTrafficParticle::Init(CTrafficParticleManager& owner, int id) {
    manager = owner;
    ParticleId = id;
    system = Object().Find<ParticleSystem>();
    trail = Object().Find<TrailRenderer>();
    if (system) {
        // Kept because UpdateEmission overwrites the live rate; scaling that one instead would
        // compound from update to update.
        baseEmission = system->rateOverTime;
        system->Particles().reserve(static_cast<size_t>(system->maxParticles));
    }
    if (trail) {
        trailWidth = trail->widthMultiplier;
    }
    SetState(false);
}

void CTrafficParticle::SetState(bool enabled) {
    isShown = enabled;
    if (system) {
        system->emissionEnabled = enabled;
    }
    if (trail) {
        trail->SetEnabled(enabled);
    }
}

void CTrafficParticle::UpdateEmission() {
    if (!isShown) {
        return;
    }
    if (system) {
        const float rate = EmissionOffset(*vehicle) + baseEmission * vehicle->SpeedRatio();
        system->rateOverTime = vehicle->IsOnQuietStretch() ? 0 : std::max(0.f, rate);
    }
    if (trail) {
        trail->emitting = vehicle->SpeedRatio() > TrailSpeedRatio;
    }
}

void CTrafficParticle::UpdateScale() {
    if (isShown && trail) {
        trail->widthMultiplier = trailWidth * vehicle->RootComponent().GetTransform().LocalScale().x;
    }
}

void CTrafficParticle::Return() {
    vehicle.Reset();
    // Goes with dropping the vehicle, because the cleared flag is what keeps the updates from
    // reading it.
    SetState(false);
    manager->ReturnParticle(*this);
}

void CTrafficParticleHolder::SetParticle(CTrafficParticle& effect) {
    particle = effect;
    effect.Object().SetParent(Object(), KeepPose::Local);
    effect.GetTransform().SetLocalPosition(Vec3(0));
}

void CTrafficParticleHolder::SetState(bool shown) {
    if (particle) {
        particle->SetState(shown);
    }
}

void CTrafficParticleHolder::Release() {
    if (particle) {
        // The holder lets go before the effect is returned, so a second Release does nothing and
        // cannot return an effect that has since been lent elsewhere.
        std::exchange(particle, nullptr)->Return();
    }
}

CTrafficParticleModifier::CTrafficParticleModifier(CCurveSegmentBase& segment) : curveSegment(segment) {}

bool CTrafficParticleModifier::IsParticleDisabled(float distance) const {
    return disabledRange.Contains(curveSegment->EvaluateCurveParameter(distance));
}

CTrafficParticleManager::CTrafficParticleManager(CTrafficManager& traffic, GameObject& parent)
    : trafficManager(traffic), holder(parent) {}

int CTrafficParticleManager::GetParticleId(ETrafficParticleType type, ETrafficWorld world) {
    // A type with the value 3 gives 301 in the city and 302 in any other world, so the two looks
    // are pooled apart.
    return ToUnderlying(type) * 100 + (world == ETrafficWorld::City ? 1 : 2);
}

// Creates an effect only when the pool for this type and world is empty. Null means that none can
// be had now, and SetParticles then leaves the anchor bare.
CTrafficParticle* CTrafficParticleManager::Take(ETrafficParticleType type) {
    const ETrafficWorld world = trafficManager->ActiveWorld;
    const int id = GetParticleId(type, world);
    auto& pool = particles[id];
    if (pool.Size() == 0) {
        const CConfigTrafficParticle* config = CResources::Instance().TrafficParticles.GetConfig(type, false);
        if (!config || !CBundleLinkExtensions::IsBundleLoaded(config->particleCity)) {
            return nullptr;
        }
        const SBundleLink& link = world == ETrafficWorld::City ? config->particleCity : config->particleWorld;
        auto& particle = CBundleLinkExtensions::LoadItemFromBundleManager<CTrafficParticle>(link).Instantiate(*holder);
        particle.Init(*this, id);
        pool.Add(particle);
    }
    return &pool.Dequeue();
}

void CTrafficParticleManager::SetParticles(CTrafficVehicleBase& vehicle) {
    for (const auto& component : vehicle.Components()) {
        for (const auto& anchor : component->GetParticleHolders()) {
            if (CTrafficParticle* particle = Take(anchor->Type)) {
                particle->vehicle = vehicle;
                anchor->SetParticle(*particle);
                activeParticles.emplace_back(particle);
            }
        }
    }
}

void CTrafficParticleManager::UpdateParticles() {
    // Nothing in this loop may return an effect, since ReturnParticle erases from the list being
    // walked.
    for (const auto& particle : activeParticles) {
        particle->UpdateEmission();
        particle->UpdateScale();
    }
}

void CTrafficParticleManager::ReturnParticle(CTrafficParticle& particle) {
    std::erase(activeParticles, &particle);
    particle.Object().SetParent(*holder, KeepPose::Local);
    // The id given in Init leads back to the pool that Take drew from, even if the active world
    // has changed since.
    particles.At(particle.ParticleId).Enqueue(particle);
}

} // namespace tramvik
