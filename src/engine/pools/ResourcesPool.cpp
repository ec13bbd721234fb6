/*
 * Makes copies of one template and recycles them first in, first out. allObjects lists the copies
 * in order of creation, freeObjects is the queue for reuse, and freeObjectsSet mirrors that queue
 * so that Return can spot duplicates quickly. A change to the queue must therefore be made to the
 * set as well.
 */
#include "engine/pools/ResourcesPool.h"

#include "engine/config/ConfigKalvex.h"
#include "engine/logging/Debug.h"
#include "engine/pools/PoolControllerBase.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"

namespace tramvik {

CResourcesPool::CResourcesPool(Template<CPoolIdBase> pooled, CPoolControllerBase& controller, std::string name)
    : source(std::move(pooled)), controller(controller),
      parentObject(GameObject::Create(std::move(name), controller.poolHolder.Get())) {
    CreateResources(source.Facts().poolSize);
}

CPoolIdBase* CResourcesPool::Get(bool setActive) {
    Ref<CPoolIdBase> taken;
    // A copy destroyed while free comes out of the queue as null, so the loop goes on until it
    // finds a live one or Grow adds one.
    while (!taken) {
        if (freeObjects.empty()) {
            Grow();
        }
        // Still empty after Grow means that there is no template to copy.
        if (freeObjects.empty()) {
            return nullptr;
        }
        taken = freeObjects.front();
        freeObjects.pop_front();
        // If the entry stayed in the set, the next Return of this copy would be taken for a
        // duplicate and ignored.
        freeObjectsSet.erase(taken);
        if (!taken && !freeObjects.empty()) {
            CEngineDebug::LogError(
                Format("A free {0} was destroyed outside its pool; taking the next one", source.Name()));
        }
    }
    if (setActive) {
        taken->Object().SetActive(true);
    }
    taken->SetIsActive(true);
    return taken.Get();
}

void CResourcesPool::Return(CPoolIdBase* object, bool returnToPoolHolderParent) {
    if (!object) {
        Log::Warning("Nothing was returned to the pool " + parentObject->Name());
        return;
    }
    // The insertion tests and records in one step. It comes before the hooks, so a hook that
    // returns the same object again has no effect.
    if (!freeObjectsSet.insert(object).second) {
        return;
    }
    object->OnReturnToPool();
    freeObjects.emplace_back(object);
    object->Object().SetActive(false);
    object->SetIsActive(false);
    if (returnToPoolHolderParent) {
        object->Object().SetParent(parentObject.Get());
    }
}

void CResourcesPool::Reset() {
    // Return runs hooks that may take from this pool and make it grow, which would invalidate a
    // loop over allObjects itself.
    for (const Ref<CPoolIdBase>& object : std::vector(allObjects)) {
        Return(object.Get(), true);
    }
}

void CResourcesPool::ReInit() {
    if (!source || !source.Facts().canReinit) {
        return;
    }
    Reset();
    // With a poolSize of 5 and 8 copies, excess is 3: the three oldest go and CreateResources(-3)
    // makes none. With 3 copies, excess is -2: the loop is skipped and two copies are added.
    const int excess = CountOf(allObjects) - source.Facts().poolSize;
    for (int i = 0; i < excess; ++i) {
        const Ref<CPoolIdBase> oldest = allObjects.front();
        allObjects.erase(allObjects.begin());
        std::erase(freeObjects, oldest);
        freeObjectsSet.erase(oldest);
        if (oldest) {
            oldest->Object().Destroy();
        }
    }
    CreateResources(-excess);
}

void CResourcesPool::CleanupInstance() {
    source = {};
    freeObjects.clear();
    freeObjectsSet.clear();
    // Copies can sit under other parents, so destroying parentObject alone would not reach them
    // all.
    for (const Ref<CPoolIdBase>& object : std::exchange(allObjects, {})) {
        if (object) {
            object->Object().Destroy();
        }
    }
    if (parentObject) {
        parentObject->Destroy();
    }
}

void CResourcesPool::CreateResources(int count) {
    if (!source) {
        Log::Warning("The pool " + parentObject->Name() + " has no template, so it stays empty");
        return;
    }
    for (int i = 0; i < count; ++i) {
        CPoolIdBase& copy = source.Instantiate(*parentObject);
        copy.controller = controller;
        if (controller.objectInstatiator) {
            controller.objectInstatiator->OnInstantiated(copy);
        }
        // Init runs the OnPoolInit hooks, so the controller and the instantiator's work must be in
        // place before it.
        copy.Init();
        copy.Object().SetActive(false);
        freeObjects.emplace_back(copy);
        freeObjectsSet.emplace(copy);
        allObjects.emplace_back(copy);
    }
}

void CResourcesPool::Grow() {
    if (controller.logResize && CConfigKalvex::Instance().EnableLogs) {
        Log::Warning("The pool " + parentObject->Name() + " was empty and grows");
    }
    CreateResources(1);
}

} // namespace tramvik
