/*
 * Owns the stored objects and decides when their components' hooks run. A change of activity
 * spreads down the object tree and ends in `Sync`, which wakes, enables or disables each component
 * and enters it in the pass lists or takes it out. `RunPass` first runs the due `Start` hooks,
 * then closes gaps in its list, then calls the hook. Destruction goes from `Mark` through
 * `DestroyMarked` to deactivating, destroy hooks and burial, while the memory waits for
 * `FreeDestroyed`. Everything shares one unlocked state, so calls must not overlap across threads.
 */
#include "platform/scene/Lifecycle.h"

#include "platform/base/Log.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/RoutineRunner.h"
#include "platform/scene/Scene.h"

#include <algorithm>

namespace tramvik {

namespace {

/// The components that take one per-frame hook, in the order in which they joined; null where one has left.
struct PassList {
    std::vector<Component*> members;
    bool hasGaps = false;
};

struct LifecycleState {
    // In no fixed order: each object's `storageSlot` is its index here, and `Bury` moves objects
    // to fill holes.
    std::vector<std::unique_ptr<GameObject>> objects;
    PassList passes[Lifecycle::PassCount];
    std::vector<Ref<Component>> awaitingStart;
    std::vector<Ref<GameObject>> markedObjects;
    std::vector<Ref<Component>> markedComponents;
    std::vector<std::unique_ptr<GameObject>> deadObjects;
    // `shared_ptr<void>` remembers how to delete what it was made from, so remains of different
    // types fit in one list.
    std::vector<std::shared_ptr<void>> otherRemains;
};

// Never destroyed: a process that exits without quitting must not run destructors in static order.
LifecycleState& Life() {
    static auto* state = new LifecycleState;
    return *state;
}

void CallHook(Component& component, void (Component::*hook)()) {
    RunGuarded([&] { (component.*hook)(); });
}

} // namespace

GameObject& Lifecycle::Store(std::unique_ptr<GameObject> object) {
    object->storageSlot = Life().objects.size();
    return *Life().objects.emplace_back(std::move(object));
}

bool Lifecycle::ShouldBeActive(const GameObject& object) {
    // Reads the parent's stored flag instead of walking up, so a parent has to be refreshed before
    // its children.
    const bool placeIsActive = object.parent ? object.parent->activeInHierarchy : !object.scene->dormant;
    return object.activeSelf && !object.dormant && placeIsActive;
}

void Lifecycle::RefreshActivity(GameObject& object) {
    // All flags in the tree are set before the first hook runs. Hooks thus see a consistent tree,
    // and may change children or components without disturbing the walk.
    std::vector<Component*> affected;
    PropagateActivity(object, affected);
    for (Component* component : affected) {
        Sync(*component);
    }
}

void Lifecycle::PropagateActivity(GameObject& object, std::vector<Component*>& affected) {
    const bool active = ShouldBeActive(object);
    // Children depend on this object only through its flag, so if that stays the same nothing
    // below needs a visit.
    if (active == object.activeInHierarchy) {
        return;
    }
    object.activeInHierarchy = active;
    for (const auto& component : object.components) {
        affected.push_back(component.get());
    }
    for (GameObject* child : object.children) {
        PropagateActivity(*child, affected);
    }
}

void Lifecycle::Sync(Component& component) {
    Component::LifeState& state = component.state;
    // `Awake` may cause another `Sync` of its own component. That one does nothing, because the
    // outer call looks at the state again once `Awake` returns.
    if (state.waking) {
        return;
    }
    // Evaluated afresh at each use, since `Awake` may have deactivated or destroyed the component.
    const auto isPresent = [&] { return component.owner->activeInHierarchy && !state.destroyed; };
    if (!state.awake && isPresent()) {
        state.awake = true;
        state.waking = true;
        CallHook(component, &Component::Awake);
        state.waking = false;
    }
    // Routines end with inactivity or destruction, but not when only `enabled` is switched off.
    if (!isPresent()) {
        RoutineRunner::EndAllOf(component);
    }

    const bool live = state.enabled && isPresent();
    if (live == state.live) {
        return;
    }
    // Recorded before the hook, so that a `Sync` from inside `OnEnable` or `OnDisable` compares
    // with the new state and doesn't call the same hook again.
    state.live = live;
    if (live) {
        Join(component);
        CallHook(component, &Component::OnEnable);
    } else {
        for (const Pass pass : {FixedPass, UpdatePass, LatePass}) {
            Leave(component, pass);
        }
        CallHook(component, &Component::OnDisable);
    }
}

void Lifecycle::Notify(Component& component, void (Component::*hook)()) {
    if (component.state.awake && !component.state.destroyed) {
        CallHook(component, hook);
    }
}

void Lifecycle::Join(Component& component) {
    // A component that has not started waits in line, and `RunStarts` calls `Join` again once
    // `started` is set. Disabling and enabling it meanwhile queues it twice, but the second entry
    // is skipped.
    if (!component.state.started) {
        Life().awaitingStart.emplace_back(component);
        return;
    }
    for (const Pass pass : {FixedPass, UpdatePass, LatePass}) {
        if (!(component.componentClass->unusedPasses & (1 << pass))) {
            auto& members = Life().passes[pass].members;
            component.passSlots[pass] = static_cast<int>(members.size());
            members.push_back(&component);
        }
    }
}

void Lifecycle::Leave(Component& component, Pass pass) {
    const int slot = std::exchange(component.passSlots[pass], -1);
    if (slot >= 0) {
        // Nulled instead of erased, because `RunPass` may be walking this very list. The slot of
        // -1 makes leaving twice harmless.
        Life().passes[pass].members[static_cast<size_t>(slot)] = nullptr;
        Life().passes[pass].hasGaps = true;
    }
}

void Lifecycle::OptOut(Component& component, Pass pass) {
    // The bit belongs to `componentClass`, so others that share it skip the pass when they next
    // join, while those already listed stay.
    component.componentClass->unusedPasses |= static_cast<std::uint8_t>(1 << pass);
    Leave(component, pass);
}

void Lifecycle::Compact(Pass pass) {
    PassList& list = Life().passes[pass];
    if (!std::exchange(list.hasGaps, false)) {
        return;
    }
    // Erasing shifts later members, so their slots must be renumbered: in [a, null, b], b moves
    // from 2 to 1. This must happen before the pass starts walking the list.
    std::erase(list.members, nullptr);
    for (size_t slot = 0; slot < list.members.size(); ++slot) {
        list.members[slot]->passSlots[pass] = static_cast<int>(slot);
    }
}

void Lifecycle::RunStarts() {
    auto& waiting = Life().awaitingStart;
    // Goes by index because a `Start` may enable more components, which lengthens the list and can
    // move it. Those are started in this same call.
    for (size_t i = 0; i < waiting.size(); ++i) {
        Component* component = waiting[i].Get();
        if (component && component->state.live && !component->state.started) {
            // Set before `Join`, which would otherwise queue the component again. Joining before
            // `Start` lets a component that disables itself there leave its passes properly.
            component->state.started = true;
            Join(*component);
            CallHook(*component, &Component::Start);
        }
    }
    // Entries that were not live are dropped too; `Join` queues them again when they are enabled.
    waiting.clear();
}

void Lifecycle::RunPass(Pass pass) {
    static constexpr void (Component::* Hooks[PassCount])() = {&Component::FixedUpdate, &Component::Update,
                                                               &Component::LateUpdate};
    RunStarts();
    Compact(pass);
    const auto& members = Life().passes[pass].members;
    // The count is taken up front, so components that join during the pass wait for the next one.
    // Members that leave meanwhile are null by the time they are reached.
    for (size_t i = 0, count = members.size(); i < count; ++i) {
        if (Component* component = members[i]) {
            CallHook(*component, Hooks[pass]);
        }
    }
}

void Lifecycle::Mark(GameObject& object) {
    Life().markedObjects.emplace_back(object);
}

void Lifecycle::Mark(Component& component) {
    Life().markedComponents.emplace_back(component);
}

void Lifecycle::DestroyMarked() {
    while (!Life().markedObjects.empty() || !Life().markedComponents.empty()) {
        // Taking the list away first lets hooks mark more while it is walked; the outer loop picks
        // those up. Each reference is tested, as an earlier teardown may have ended its target.
        for (const auto& component : std::exchange(Life().markedComponents, {})) {
            if (component) {
                Destroy(*component);
            }
        }
        std::vector<GameObject*> trees;
        for (const auto& object : std::exchange(Life().markedObjects, {})) {
            if (object) {
                trees.push_back(object.Get());
            }
        }
        Destroy(trees);
    }
}

void Lifecycle::Destroy(Component& component) {
    if (component.state.destroyed) {
        return;
    }
    RunDestroyHook(component);
    component.EndLifetime();
    auto& components = component.owner->components;
    // Looked up only after the hook, which may have added or removed components of the same owner.
    const auto place = std::ranges::find(components, &component, &std::unique_ptr<Component>::get);
    FreeLater(std::move(*place));
    components.erase(place);
}

void Lifecycle::Destroy(const std::vector<GameObject*>& trees) {
    // An object whose hooks are already running is left to the teardown that began them.
    std::vector<GameObject*> living = trees;
    std::erase_if(living, [](const GameObject* tree) { return tree->destroyed; });
    Deactivate(living);
    RunDestroyHooks(living);
    Bury(living);
}

void Lifecycle::Deactivate(const std::vector<GameObject*>& trees) {
    for (GameObject* tree : trees) {
        // Overrides `activeSelf`, so nothing can make the tree active again while it is being torn
        // down.
        tree->dormant = true;
        RefreshActivity(*tree);
    }
}

void Lifecycle::RunDestroyHooks(const std::vector<GameObject*>& trees) {
    std::vector<GameObject*> objects;
    for (GameObject* tree : trees) {
        CollectTree(*tree, objects);
    }
    std::vector<Component*> components;
    // Every object is flagged and every component gathered before any hook runs, so hooks can
    // alter the trees and still find all the dying objects marked.
    for (GameObject* object : objects) {
        object->destroyed = true;
        for (const auto& component : object->components) {
            components.push_back(component.get());
        }
    }
    for (Component* component : components) {
        RunDestroyHook(*component);
    }
}

void Lifecycle::RunDestroyHook(Component& component) {
    // Set before `Sync`, which therefore finds the component absent, ends its routines and calls
    // `OnDisable` if it was live, all ahead of `OnDestroy`. A component that never woke gets no
    // `OnDestroy`.
    if (std::exchange(component.state.destroyed, true)) {
        return;
    }
    Sync(component);
    if (component.state.awake) {
        CallHook(component, &Component::OnDestroy);
    }
}

void Lifecycle::Bury(const std::vector<GameObject*>& trees) {
    // A destroy hook may have moved something living under a dying object.
    RunDestroyHooks(trees);

    std::vector<GameObject*> bereaved;
    std::vector<GameObject*> objects;
    for (GameObject* tree : trees) {
        // A tree that lay inside an earlier one of the list went with it.
        if (tree->buried) {
            continue;
        }
        std::erase(tree->Siblings(), tree);
        if (tree->parent) {
            bereaved.push_back(tree->parent);
        }
        objects.clear();
        CollectTree(*tree, objects);
        for (GameObject* object : objects) {
            object->destroyed = true;
            object->buried = true;
            object->EndLifetime();
            for (const auto& component : object->components) {
                component->EndLifetime();
            }
            auto& stored = Life().objects;
            // The last object takes over the freed slot, which avoids a search and a shift. With
            // five stored and slot 1 dying, the object in slot 4 is renumbered to 1 and swapped
            // there, and the dying one is popped off the end.
            stored.back()->storageSlot = object->storageSlot;
            const auto place = std::ranges::next(stored.begin(), static_cast<std::ptrdiff_t>(object->storageSlot));
            std::iter_swap(place, stored.end() - 1);
            Life().deadObjects.push_back(std::move(stored.back()));
            stored.pop_back();
        }
    }
    // Parents are told after all the trees are gone. One that was buried itself can still be
    // called, as `deadObjects` keeps it in memory.
    for (GameObject* parent : bereaved) {
        parent->NotifyChildrenChanged();
    }
}

void Lifecycle::CollectTree(GameObject& tree, std::vector<GameObject*>& objects) {
    objects.push_back(&tree);
    for (GameObject* child : tree.children) {
        CollectTree(*child, objects);
    }
}

void Lifecycle::FreeLater(std::shared_ptr<void> remains) {
    Life().otherRemains.push_back(std::move(remains));
}

void Lifecycle::FreeDestroyed() {
    // Destructors may destroy more.
    while (!Life().deadObjects.empty() || !Life().otherRemains.empty()) {
        // The list is emptied before the destructors run at the end of the statement, so whatever
        // they add goes into a fresh list for the next round.
        std::exchange(Life().deadObjects, {});
        std::exchange(Life().otherRemains, {});
    }
}

} // namespace tramvik
