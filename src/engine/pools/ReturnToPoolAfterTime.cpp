/*
 * Returns a pooled object once its deadline has passed. OnPoolInit finds the CPoolIdBase on the
 * same object, OnGetFromPool sets the deadline, and Update compares it with the clock.
 */
#include "engine/pools/ReturnToPoolAfterTime.h"

#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

void CReturnToPoolAfterTime::Init() {
    // Taken at 10 seconds with a delay of 3, the object goes back in the first Update after 13.
    // Changing destroyDelay later, as RefreshDuration does, leaves a running deadline alone.
    destroyTime = Time::SinceLoad() + destroyDelay;
}

void CReturnToPoolAfterTime::RefreshDuration() {
    const auto systems = Object().FindAllInChildren<ParticleSystem>();
    if (systems.empty()) {
        return;
    }
    destroyDelay = 0;
    for (const ParticleSystem* system : systems) {
        destroyDelay = std::max(destroyDelay, system->duration);
    }
}

void CReturnToPoolAfterTime::OnPoolInit() {
    poolId = Object().Get<CPoolIdBase>();
}

void CReturnToPoolAfterTime::OnReturnToPool() {
    SetEnabled(true);
}

void CReturnToPoolAfterTime::OnGetFromPool() {
    Init();
}

void CReturnToPoolAfterTime::DestroyObject() {
    poolId->ReturnToPool(returnToParent);
}

void CReturnToPoolAfterTime::Update() {
    if (destroyTime < Time::SinceLoad()) {
        DestroyObject();
    }
}

} // namespace tramvik
