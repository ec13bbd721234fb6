#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace tramvik {

class Scene;

/// Hands ready-made objects to each other's `Construct` methods and runs their life cycle. What it lacks comes from
/// its parents, the nearest first. A `Construct` may ask for the `Container&` itself.
class Container final : public Trackable, private Resolver {
public:
    /// Gives a scene that is being built its container, which then installs, constructs, initialises and disposes
    /// with the scene, and ticks while the scene's root objects are active. `parentScene` must be loaded.
    static Container& AttachTo(Scene& scene, std::string_view parentScene = {});
    /// Null if the scene has none.
    static Container* Of(const Scene& scene);

    /// A container without a scene; its owner calls `ConstructAll` and `InitializeAll`.
    explicit Container(Container* parent = nullptr);
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;
    ~Container() override;

    /// Makes an object that the container owns, and binds it.
    template <class T, class... Arguments> T& Create(Arguments&&... arguments);
    /// Binds an object under its class and gives it the next place in the order. A class can be bound once.
    template <class T> T& BindInstance(T& instance);
    /// Only makes an object available under a base class or an interface, as several may be.
    template <class Interface> void BindAs(std::type_identity_t<Interface>& instance);

    /// Throws if nothing is bound.
    template <class T> T& Resolve() { return *static_cast<T*>(Require(KeyOf<T>(), KeyOf<Container>())); }
    template <class T> T* TryResolve() { return static_cast<T*>(Lookup(KeyOf<T>())); }

    /// Calls the object's `Construct` methods: those of its real class for a component, else those of T.
    template <class T> void Inject(T& target);
    /// Injects every component of a tree, inactive ones too, that has not been injected yet.
    void InjectTree(GameObject& root);

    // Each goes through the objects bound so far that have not had their turn; an exception is logged.
    void ConstructAll();
    void InitializeAll();
    void DisposeAll();

private:
    class SceneLink;
    using Constructor = void (*)(Trackable&, Resolver&);

    struct Binding {
        void* instance;
        Lifetime lifetime;
    };

    struct Member {
        Ref<Trackable> object;
        Constructor construct;
    };

    template <class T> static void ConstructAs(Trackable& target, Resolver& resolver) {
        detail::ConstructChain(static_cast<T&>(target), resolver, KeyOf<T>());
    }

    void* Lookup(const TypeKey& wanted) override;
    std::vector<void*> LookupAll(const TypeKey& wanted) override;

    void Own(Trackable* created);
    void AddBinding(const TypeKey& key, void* instance, const Lifetime& lifetime);
    void AddMember(const TypeKey& key, void* instance, Trackable& object, Constructor construct);
    void InjectComponent(Component& component);
    void EndLifetimes();
    bool IsTicking() const;
    static void TickAll();
    static void LateTickAll();

    Ref<Container> parent;
    /// The root object of its scene whose active flag pauses the ticks.
    Ref<GameObject> host;
    std::unordered_map<const TypeKey*, std::vector<Binding>> bindings;
    std::vector<Member> members;
    std::vector<std::unique_ptr<Trackable>> owned;
    std::vector<Ref<Tickable>> tickables;
    std::vector<Ref<LateTickable>> lateTickables;
    size_t constructedCount = 0;
    size_t initializedCount = 0;
    bool disposed = false;
};

template <class T, class... Arguments> T& Container::Create(Arguments&&... arguments) {
    static_assert(!std::is_base_of_v<Component, T>, "A component belongs to its object: Add it, then BindInstance");
    T* created = new T(static_cast<Arguments&&>(arguments)...);
    Own(created);
    return BindInstance(*created);
}

template <class T> T& Container::BindInstance(T& instance) {
    static_assert(std::is_base_of_v<Trackable, T>, "A bound class derives from Trackable");
    if constexpr (std::is_base_of_v<Component, T>) {
        AddMember(KeyOf<T>(), &instance, instance, nullptr);
    } else {
        AddMember(KeyOf<T>(), &instance, instance, &ConstructAs<T>);
    }
    return instance;
}

template <class Interface> void Container::BindAs(std::type_identity_t<Interface>& instance) {
    AddBinding(KeyOf<Interface>(), &instance, LifetimeOf(instance));
}

template <class T> void Container::Inject(T& target) {
    if constexpr (std::is_base_of_v<Component, T>) {
        InjectComponent(target);
    } else {
        if constexpr (std::is_polymorphic_v<T> && !std::is_final_v<T>) {
            if (auto* component = dynamic_cast<Component*>(&target)) {
                return InjectComponent(*component);
            }
        }
        detail::ConstructChain(target, *this, KeyOf<T>());
    }
}

} // namespace tramvik
