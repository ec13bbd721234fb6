#pragma once

#include <memory>
#include <vector>

namespace tramvik {

class Component;
class GameObject;

/// Stores the objects and calls their components' hooks. Internal to the scene.
///
/// A hook may change or destroy anything. That is safe because memory is freed only between frames, and because
/// `Sync` compares a component's hooks with its present state instead of replaying what happened.
class Lifecycle {
public:
    enum Pass { FixedPass, UpdatePass, LatePass, PassCount };

    static GameObject& Store(std::unique_ptr<GameObject> object);

    static bool ShouldBeActive(const GameObject& object);
    static void RefreshActivity(GameObject& object);
    /// Runs whichever of `Awake`, `OnEnable` and `OnDisable` are due.
    static void Sync(Component& component);
    /// Calls a hook on components that are awake and not destroyed.
    static void Notify(Component& component, void (Component::*hook)());

    static void RunStarts();
    static void RunPass(Pass pass);
    static void OptOut(Component& component, Pass pass);

    static void Mark(GameObject& object);
    static void Mark(Component& component);
    static void DestroyMarked();
    static void Destroy(Component& component);
    static void Destroy(const std::vector<GameObject*>& trees);
    /// The three stages of `Destroy`, for a teardown that has work to do between them.
    static void Deactivate(const std::vector<GameObject*>& trees);
    static void RunDestroyHooks(const std::vector<GameObject*>& trees);
    static void Bury(const std::vector<GameObject*>& trees);
    /// Keeps something that a running hook may still be using until the end of the frame.
    static void FreeLater(std::shared_ptr<void> remains);
    static void FreeDestroyed();

private:
    static void PropagateActivity(GameObject& object, std::vector<Component*>& affected);
    static void Join(Component& component);
    static void Leave(Component& component, Pass pass);
    static void Compact(Pass pass);
    static void RunDestroyHook(Component& component);
    static void CollectTree(GameObject& tree, std::vector<GameObject*>& objects);
};

} // namespace tramvik
