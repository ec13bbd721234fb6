/*
 * Stores bindings by type, constructs and initialises the bound objects in binding order, and
 * ticks them each frame. For a scene, `SceneLink` drives this: installers bind, the bound objects
 * are constructed, the scene's components are injected, and later calls initialise, dispose and
 * end the lifetimes. Two counters record how far construction and initialisation have come, so
 * that either can be called again after more bindings. Calls into bound objects go through
 * `RunGuarded`, so one that throws does not stop the rest.
 */
#include "platform/di/Container.h"

#include "platform/base/Log.h"
#include "platform/di/Installer.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Scenes.h"

#include <fmt/core.h>

namespace tramvik {

namespace {

/// In order of creation, so a parent ticks before its children.
std::vector<Ref<Container>> livingContainers;

} // namespace

/// Owns a scene's container and takes it through the scene's life.
class Container::SceneLink final : public SceneServices {
public:
    SceneLink(Scene& scene, Container* parent) : container(parent), scene(scene) {}

    void OnSceneBuilt() override {
        for (GameObject* root : scene.Roots()) {
            for (Installer* installer : root->FindAllInChildren<Installer>(Inactive::Include)) {
                installer->InstallBindings(container);
            }
        }
        // Bound objects get their `Construct` before the scene's other components, which may
        // receive them as arguments.
        container.ConstructAll();
        for (GameObject* root : scene.Roots()) {
            container.InjectTree(*root);
        }
    }
    void OnSceneAwake() override { container.InitializeAll(); }
    void OnSceneUnloading() override { container.DisposeAll(); }
    void OnSceneUnloaded() override { container.EndLifetimes(); }

    Container container;

private:
    Scene& scene;
};

Container& Container::AttachTo(Scene& scene, std::string_view parentScene) {
    Scene* above = parentScene.empty() ? nullptr : Scenes::Find(parentScene);
    Container* parent = above ? Of(*above) : nullptr;
    if (!parentScene.empty() && !parent) {
        throw Exception(fmt::format("{} needs the container of {}, which is not loaded", scene.Name(), parentScene));
    }
    auto link = std::make_unique<SceneLink>(scene, parent);
    // The link lives on the heap, so this reference stays valid when its ownership moves to the
    // scene.
    Container& container = link->container;
    container.host = scene.CreateObject("Container");
    scene.SetServices(std::move(link), above);
    return container;
}

Container* Container::Of(const Scene& scene) {
    auto* link = dynamic_cast<SceneLink*>(scene.Services());
    return link ? &link->container : nullptr;
}

Container::Container(Container* parent) : parent(parent) {
    // Being static, the hooks are registered once, by the first container, and serve all of them.
    static const FrameHook tick(FramePhase::Tick, &TickAll);
    static const FrameHook lateTick(FramePhase::LateTick, &LateTickAll);
    livingContainers.emplace_back(this);
    BindAs<Container>(*this);
}

Container::~Container() {
    // Does nothing if the scene has already disposed it. The owned objects are then destroyed last
    // created first, after all their lifetimes have ended.
    DisposeAll();
    EndLifetimes();
    while (!owned.empty()) {
        owned.pop_back();
    }
}

void Container::Own(Trackable* created) {
    owned.emplace_back(created);
}

void Container::AddBinding(const TypeKey& key, void* instance, const Lifetime& lifetime) {
    // Types are told apart by the address of their key, not by its name.
    bindings[&key].push_back({instance, lifetime});
}

void Container::AddMember(const TypeKey& key, void* instance, Trackable& object, Constructor construct) {
    // Any earlier binding under this key counts, including one made with `BindAs`.
    if (bindings.contains(&key)) {
        throw Exception(fmt::format("{} is bound twice", key.Name()));
    }
    AddBinding(key, instance, object.GetLifetime());
    members.push_back({object, construct});
}

// The first binding still alive wins, in binding order. Dead ones are skipped, and the parent is
// asked only if none is left here.
void* Container::Lookup(const TypeKey& wanted) {
    if (const auto found = bindings.find(&wanted); found != bindings.end()) {
        for (const Binding& binding : found->second) {
            if (binding.lifetime.IsAlive()) {
                return binding.instance;
            }
        }
    }
    return parent ? parent->Lookup(wanted) : nullptr;
}

// Gathers this container's own objects first, then those of each ancestor, nearest first.
std::vector<void*> Container::LookupAll(const TypeKey& wanted) {
    std::vector<void*> all;
    for (const Container* level = this; level; level = level->parent.Get()) {
        if (const auto found = level->bindings.find(&wanted); found != level->bindings.end()) {
            for (const Binding& binding : found->second) {
                if (binding.lifetime.IsAlive()) {
                    all.push_back(binding.instance);
                }
            }
        }
    }
    return all;
}

void Container::InjectComponent(Component& component) {
    // Set before the call, so a component whose `Construct` throws or injects its own tree is not
    // injected twice.
    component.state.injected = true;
    if (const auto construct = component.Class().construct) {
        construct(component, *this);
    }
}

void Container::InjectTree(GameObject& root) {
    for (Component* component : root.FindAllInChildren<Component>(Inactive::Include)) {
        // Checked for each component in turn, since an earlier `Construct` may have injected or
        // destroyed this one.
        if (!component->state.injected && !component->IsDestroyed()) {
            RunGuarded([&] { InjectComponent(*component); });
        }
    }
}

void Container::ConstructAll() {
    while (constructedCount < members.size()) {
        // A copy, because a `Construct` may bind more objects and make the vector reallocate.
        // Those additions are picked up by the same loop, and the counter moves first, so a failed
        // member is not tried again.
        const Member member = members[constructedCount++];
        RunGuarded([&] {
            if (member.construct) {
                member.construct(*member.object, *this);
            } else {
                // Only components are bound without a constructor function, which makes the cast
                // valid.
                InjectComponent(static_cast<Component&>(*member.object));
            }
        });
    }
}

void Container::InitializeAll() {
    while (initializedCount < constructedCount && !disposed) {
        const Ref<Trackable> object = members[initializedCount++].object;
        // Registered before `Initialize` runs, so an object whose `Initialize` throws still ticks.
        // If an `Initialize` disposes the container, the loop ends.
        if (const auto tickable = object.As<Tickable>()) {
            tickables.push_back(tickable);
        }
        if (const auto lateTickable = object.As<LateTickable>()) {
            lateTickables.push_back(lateTickable);
        }
        if (const auto initializable = object.As<Initializable>()) {
            RunGuarded([&] { initializable->Initialize(); });
        }
    }
}

void Container::DisposeAll() {
    // The flag makes this run once, and it also stops ticking and further initialising.
    if (std::exchange(disposed, true)) {
        return;
    }
    // Covers only members whose construction was attempted, the last bound first.
    for (size_t i = constructedCount; i-- > 0;) {
        if (const auto disposable = members[i].object.As<Disposable>()) {
            RunGuarded([&] { disposable->Dispose(); });
        }
    }
}

void Container::EndLifetimes() {
    // Done while all the objects still exist, so references between them are already cut when the
    // first is destroyed.
    for (const auto& object : owned) {
        object->EndLifetime();
    }
    EndLifetime();
}

bool Container::IsTicking() const {
    return !disposed && (!host || host->IsActiveInHierarchy());
}

void Container::TickAll() {
    // Drops containers that have died since the last frame, before the loop begins to count by
    // index.
    std::erase(livingContainers, nullptr);
    for (size_t i = 0; i < livingContainers.size(); ++i) {
        const Ref<Container> container = livingContainers[i];
        // All of this is tested again before each tick, since a tick may destroy or dispose the
        // container, deactivate its host or add tickables. Indices are used because the vectors
        // may grow meanwhile.
        for (size_t k = 0; container && container->IsTicking() && k < container->tickables.size(); ++k) {
            if (Tickable* tickable = container->tickables[k].Get()) {
                RunGuarded([tickable] { tickable->Tick(); });
            }
        }
    }
}

void Container::LateTickAll() {
    for (size_t i = 0; i < livingContainers.size(); ++i) {
        const Ref<Container> container = livingContainers[i];
        for (size_t k = 0; container && container->IsTicking() && k < container->lateTickables.size(); ++k) {
            if (LateTickable* tickable = container->lateTickables[k].Get()) {
                RunGuarded([tickable] { tickable->LateTick(); });
            }
        }
    }
}

} // namespace tramvik
