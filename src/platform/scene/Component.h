#pragma once

#include "platform/base/Ref.h"
#include "platform/scene/Injection.h"
#include "platform/scene/Routine.h"

#include <cstdint>

namespace tramvik {

class Component;
class GameObject;
class Transform;

/// What is known about a component class without an instance.
struct ComponentClass {
    const TypeKey& key;
    /// Calls the class's `Construct` methods; null when it has none.
    void (*construct)(Component&, Resolver&);
    /// One bit for each per-frame hook that the class turned out not to override.
    std::uint8_t unusedPasses = 0;
};

/// A piece of behaviour or data on a scene object, which owns it. Made by `GameObject::Add`.
class Component : public Trackable {
public:
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    ~Component() override;

    /// Neither is available in a constructor or a destructor: use `Awake` and `OnDestroy`.
    GameObject& Object() const { return *owner; }
    Transform& GetTransform() const;

    bool IsEnabled() const { return state.enabled; }
    void SetEnabled(bool enabled);
    /// Enabled, on an active object: the state between `OnEnable` and `OnDisable`.
    bool IsActiveAndEnabled() const { return state.live; }
    /// True from the moment `OnDestroy` is called.
    bool IsDestroyed() const { return state.destroyed; }
    const ComponentClass& Class() const { return *componentClass; }

    /// Runs the routine up to its first wait. It ends when this component is destroyed or its object deactivated;
    /// disabling the component does not end it.
    RoutineHandle StartRoutine(Routine routine);
    /// Stops the routine, if it still runs, and empties the handle.
    void StopRoutine(RoutineHandle& handle);
    void StopAllRoutines();

protected:
    Component() = default;

    /// Inside `GameObject::Add`, active or not, and before the rest of a template's tree exists.
    virtual void OnAttached() {}
    /// Once, when the object is first active, even if the component is disabled.
    virtual void Awake() {}
    virtual void OnEnable() {}
    /// Once, while enabled, before the first update.
    virtual void Start() {}
    virtual void OnDisable() {}
    /// The component's own flag has changed, active or not; `OnEnable` or `OnDisable` may follow.
    virtual void OnSetEnabled(bool /*value*/) {}
    /// Only if `Awake` has run. Everything that dies along with this component can still be reached.
    virtual void OnDestroy() {}

    /// The object or one of its ancestors has a new parent.
    virtual void OnParentChanged() {}
    /// A direct child came, went, changed places or had its own active flag switched.
    virtual void OnChildrenChanged() {}

    virtual void OnAppPause(bool /*paused*/) {}
    virtual void OnAppFocus(bool /*focused*/) {}
    virtual void OnAppQuit() {}
    virtual void OnLowMemory() {}

private:
    friend class Application;
    friend class Container;
    friend class GameObject;
    friend class Lifecycle;
    friend class RoutineRunner;

    // Override these freely. They are private because the defaults take the whole class off the frame lists.
    virtual void FixedUpdate();
    virtual void Update();
    virtual void LateUpdate();

    struct LifeState {
        bool enabled = true;
        bool waking = false;
        bool awake = false;
        bool live = false;
        bool started = false;
        bool injected = false;
        bool destroyed = false;
    };

    GameObject* owner = nullptr;
    ComponentClass* componentClass = nullptr;
    int passSlots[3] = {-1, -1, -1};
    int routineCount = 0;
    LifeState state;
};

namespace detail {

template <class T> constexpr auto ComponentConstructor() -> void (*)(Component&, Resolver&) {
    if constexpr (HasConstruct<T> || HasInjectedBase<T>) {
        return [](Component& target, Resolver& resolver) {
            ConstructChain(static_cast<T&>(target), resolver, KeyOf<T>());
        };
    } else {
        return nullptr;
    }
}

template <class T> constinit inline ComponentClass componentClass{KeyOf<T>(), ComponentConstructor<T>()};

} // namespace detail

} // namespace tramvik
