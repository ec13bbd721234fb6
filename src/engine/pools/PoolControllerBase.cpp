/*
 * Maps template ids to pools and routes each request to the matching one. Init fills the map; Get
 * in the header goes through Take and then FinishGet; Return finds the pool again from the
 * object's own id. Requests that match no pool are logged and change nothing.
 */
#include "engine/pools/PoolControllerBase.h"

#include "engine/logging/Debug.h"
#include "engine/pools/ResourcesPool.h"
#include "platform/base/Log.h"

namespace tramvik {

CPoolControllerBase& CPoolControllerBase::Init(const std::vector<Template<CPoolIdBase>>& moreTemplates,
                                               bool removeExcess) {
    std::unordered_set<int> listed;
    for (const auto* sources : {&std::as_const(templates), &moreTemplates}) {
        for (const Template<CPoolIdBase>& source : *sources) {
            // If two sources share an id, the first makes the pool and the second only
            // re-initialises it, so the second template is not used.
            AddOrReInit(source);
            listed.insert(source.Facts().id);
        }
    }
    for (const int id : poolDatabase.Keys()) {
        if (removeExcess && !listed.contains(id)) {
            // CResourcesPool declares no destructor that destroys its copies, so dropping the map
            // entry alone would leave them in the scene.
            poolDatabase.At(id)->CleanupInstance();
            poolDatabase.Remove(id);
        }
    }
    return *this;
}

void CPoolControllerBase::Return(GameObject& child, bool returnToPoolHolderParent) {
    Return(child.Find<CPoolIdBase>(), returnToPoolHolderParent);
}

void CPoolControllerBase::Return(CPoolIdBase* poolId, bool returnToPoolHolderParent) {
    // This test comes first because GetId needs the object to look up its template.
    if (!poolId || poolId->IsDestroyed()) {
        Log::Info("An object that came from no pool is not returned to one");
    } else if (const auto pool = poolDatabase.GetOr(poolId->GetId())) {
        pool->Return(poolId, returnToPoolHolderParent);
    } else {
        Log::Info("An object of another controller's pool is not returned");
    }
}

void CPoolControllerBase::Reset() {
    for (const auto& pool : poolDatabase.Values()) {
        pool->Reset();
    }
}

void CPoolControllerBase::ReInit() {
    for (const auto& pool : poolDatabase.Values()) {
        pool->ReInit();
    }
}

void CPoolControllerBase::AddOrReInit(const Template<CPoolIdBase>& source) {
    const int id = source.Facts().id;
    if (const auto pool = poolDatabase.GetOr(id)) {
        pool->ReInit();
        return;
    }
    // The name goes to the pool's parent object: with no enumType, id 7 gives a parent called 7.
    poolDatabase.Add(id,
                     std::make_shared<CResourcesPool>(source, *this, enumType ? enumType->NameOf(id) : ToString(id)));
}

CPoolIdBase* CPoolControllerBase::Take(int identificator, bool setActive) {
    const auto pool = poolDatabase.GetOr(identificator);
    if (!pool) {
        CEngineDebug::LogError(
            Format("{0} has no pool {1}, so it gives no object", poolHolder ? poolHolder->Name() : "", identificator));
        return nullptr;
    }
    return pool->Get(setActive);
}

// Runs after Take has already activated the object if asked to, so the OnGetFromPool hooks see it
// in that state. They are not called when the wanted component is missing.
void CPoolControllerBase::FinishGet(CPoolIdBase& taken, bool hasComponent, const TypeKey& wanted) {
    if (hasComponent) {
        taken.OnGetFromPool();
    } else {
        CEngineDebug::LogError(Format("The pooled object {0} has no {1}", taken.Object().Name(), wanted.Name()));
    }
}

} // namespace tramvik
