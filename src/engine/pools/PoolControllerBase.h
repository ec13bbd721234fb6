#pragma once

#include "engine/pools/ObjectInstantiator.h"
#include "engine/pools/PoolIdBase.h"
#include "platform/base/Enum.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Template.h"

namespace tramvik {

class CResourcesPool;

/// Pools of scene objects, one for each template, under the id in the template's facts.
class CPoolControllerBase : public Trackable {
public:
    CPoolControllerBase() = default;
    CPoolControllerBase(const CPoolControllerBase&) = delete;
    CPoolControllerBase& operator=(const CPoolControllerBase&) = delete;

    /// Makes or re-initialises a pool for each of `templates` and `moreTemplates`; may drop all others.
    virtual CPoolControllerBase& Init(const std::vector<Template<CPoolIdBase>>& moreTemplates = {},
                                      bool removeExcess = true);

    /// The T of a free object of that pool; null, with an error, when there is no such pool or component.
    template <class T> T* Get(int identificator, bool setActive = true) {
        CPoolIdBase* taken = Take(identificator, setActive);
        T* component = taken ? taken->Object().Find<T>() : nullptr;
        if (taken) {
            FinishGet(*taken, component != nullptr, KeyOf<T>());
        }
        return component;
    }

    void Return(GameObject& child, bool returnToPoolHolderParent = false);
    void Return(CPoolIdBase* poolId, bool returnToPoolHolderParent = false);
    void Reset();
    void ReInit();

    std::vector<Template<CPoolIdBase>> templates;
    /// The parent of the pools' objects.
    Ref<GameObject> poolHolder;
    /// The enum whose members name the pools, as `&EnumInfoOf<EPoolOthers>()`; without it they go by number.
    const EnumInfo* enumType = nullptr;
    std::shared_ptr<IObjectInstatiator> objectInstatiator;
    bool logResize = true;

private:
    void AddOrReInit(const Template<CPoolIdBase>& source);
    CPoolIdBase* Take(int identificator, bool setActive);
    static void FinishGet(CPoolIdBase& taken, bool hasComponent, const TypeKey& wanted);

    OrderedMap<int, std::shared_ptr<CResourcesPool>> poolDatabase;
};

} // namespace tramvik
