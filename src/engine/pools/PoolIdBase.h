#pragma once

#include "platform/scene/Component.h"

#include <vector>

namespace tramvik {

class CPoolControllerBase;

/// The hooks of a pooled object and of the components under it.
class IPoolable {
public:
    virtual ~IPoolable() = default;

    /// Once, when the object is made for the pool.
    virtual void OnPoolInit() = 0;
    virtual void OnReturnToPool() = 0;
    virtual void OnGetFromPool() = 0;
};

/// Sits on the root of a pooled object. Its pool's id, size and `canReinit` are the `TemplateFacts` of its template.
class CPoolIdBase : public Component {
public:
    /// Gathers the `IPoolable`s of the tree and initialises them.
    void Init();
    void OnReturnToPool();
    void OnGetFromPool();
    /// Does nothing for an object without a controller.
    void ReturnToPool(bool returnToParent = false);

    virtual int GetId() const;
    /// The controller that made it, or null.
    virtual CPoolControllerBase* GetPoolController() const { return controller.Get(); }

    bool IsInited() const { return inited; }
    /// It is handed out.
    bool IsActive() const { return active; }
    void SetIsActive(bool state) { active = state; }

protected:
    void Start() override;

private:
    friend class CResourcesPool;

    void CallPoolables(void (IPoolable::*hook)());

    Ref<CPoolControllerBase> controller;
    std::vector<Ref<IPoolable>> poolables;
    bool inited = false;
    bool active = false;
};

} // namespace tramvik
