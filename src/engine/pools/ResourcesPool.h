#pragma once

#include "engine/pools/PoolIdBase.h"
#include "platform/scene/Template.h"

#include <deque>
#include <unordered_set>

namespace tramvik {

/// The copies of one template, kept under an object of their own. It grows one at a time, without bound.
class CResourcesPool {
public:
    CResourcesPool(Template<CPoolIdBase> source, CPoolControllerBase& controller, std::string name);

    /// The copy that has been free longest. Null only when none can be made.
    CPoolIdBase* Get(bool setActive);
    /// Harmless for a copy that is already free.
    void Return(CPoolIdBase* object, bool returnToPoolHolderParent);
    /// Takes every copy back under the pool's object.
    void Reset();
    /// If the template allows it: `Reset`, then back to the template's size.
    void ReInit();
    /// Destroys the copies and the pool's object.
    void CleanupInstance();

private:
    void CreateResources(int count);
    void Grow();

    Template<CPoolIdBase> source;
    CPoolControllerBase& controller;
    Ref<GameObject> parentObject;
    std::deque<Ref<CPoolIdBase>> freeObjects;
    std::unordered_set<Ref<CPoolIdBase>> freeObjectsSet;
    std::vector<Ref<CPoolIdBase>> allObjects;
};

} // namespace tramvik
