#include "engine/pools/ReturnToPoolAfterTime.h"

#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

void CReturnToPoolAfterTime::Init() {
    destroyTime = Time::SinceLoad() + destroyDelay;
}

void CReturnToPoolAfterTime::RefreshDuration() {
    // TODO(ParticleSystem): destroyDelay = the longest duration among the tree's particle systems.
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
