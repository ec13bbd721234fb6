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
            AddOrReInit(source);
            listed.insert(source.Facts().id);
        }
    }
    for (const int id : poolDatabase.Keys()) {
        if (removeExcess && !listed.contains(id)) {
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
    if (!poolId || poolId->IsDestroyed()) {
        Log::Info("Objekt který ničím nemá komponentu poolu");
    } else if (const auto pool = poolDatabase.GetOr(poolId->GetId())) {
        pool->Return(poolId, returnToPoolHolderParent);
    } else {
        Log::Info("Objekt není napoolovaný");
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
    poolDatabase.Add(id,
                     std::make_shared<CResourcesPool>(source, *this, enumType ? enumType->NameOf(id) : ToString(id)));
}

CPoolIdBase* CPoolControllerBase::Take(int identificator, bool setActive) {
    const auto pool = poolDatabase.GetOr(identificator);
    if (!pool) {
        CEngineDebug::LogError(Format("Identifikátor '{0}' ve seznamu poolů pro {1} neexisuje, nebo je ve prázdný!",
                                      identificator, poolHolder ? poolHolder->Name() : ""));
        return nullptr;
    }
    return pool->Get(setActive);
}

void CPoolControllerBase::FinishGet(CPoolIdBase& taken, bool hasComponent, const TypeKey& wanted) {
    if (hasComponent) {
        taken.OnGetFromPool();
    } else {
        CEngineDebug::LogError(
            Format("Požadovaný obejkt {0} nemá komponentu {1}", taken.Object().Name(), wanted.Name()));
    }
}

} // namespace tramvik
