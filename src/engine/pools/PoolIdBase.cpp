/*
 * Collects the IPoolable components of an object's tree once and forwards the pool's events to
 * them. CResourcesPool calls Init on its copies; other objects get it from Start.
 */
#include "engine/pools/PoolIdBase.h"

#include "engine/pools/PoolControllerBase.h"

namespace tramvik {

void CPoolIdBase::Init() {
    // Inactive children are included. A poolable added after this call gets no hooks until Init
    // runs again.
    const auto found = Object().FindAllInChildren<IPoolable>(Inactive::Include);
    poolables.assign(found.begin(), found.end());
    CallPoolables(&IPoolable::OnPoolInit);
    inited = true;
}

void CPoolIdBase::OnReturnToPool() {
    CallPoolables(&IPoolable::OnReturnToPool);
}

void CPoolIdBase::OnGetFromPool() {
    CallPoolables(&IPoolable::OnGetFromPool);
}

void CPoolIdBase::ReturnToPool(bool returnToParent) {
    if (CPoolControllerBase* owner = GetPoolController()) {
        owner->Return(this, returnToParent);
    }
}

int CPoolIdBase::GetId() const {
    const AnyTemplate source = AnyTemplate::Of(Object());
    return source ? source.Facts().id : 0;
}

void CPoolIdBase::Start() {
    // Copies made by a pool are already initialised, so their OnPoolInit hooks do not run a second
    // time here.
    if (!inited) {
        Init();
    }
}

void CPoolIdBase::CallPoolables(void (IPoolable::*hook)()) {
    for (const Ref<IPoolable>& poolable : poolables) {
        // A child may have been destroyed since Init gathered it.
        if (poolable) {
            (*poolable.*hook)();
        }
    }
}

} // namespace tramvik
