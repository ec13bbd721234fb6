#pragma once

#include "platform/base/Ref.h"

#include <memory>
#include <string>
#include <vector>

namespace tramvik {

class GameObject;

/// What lives and dies with a scene besides its objects: its container.
class SceneServices {
public:
    virtual ~SceneServices() = default;

    /// The scene is built, but nothing in it has woken.
    virtual void OnSceneBuilt() = 0;
    /// Its components are awake and enabled, and have not started.
    virtual void OnSceneAwake() = 0;
    /// Its components are disabled, and their destroy hooks come next.
    virtual void OnSceneUnloading() = 0;
    /// Every hook of every scene that goes with it has run.
    virtual void OnSceneUnloaded() = 0;
};

/// A set of root objects that are loaded and unloaded together.
class Scene final : public Trackable {
public:
    explicit Scene(std::string name);

    const std::string& Name() const { return name; }
    /// A copy, in order.
    std::vector<GameObject*> Roots() const { return roots; }
    GameObject& CreateObject(std::string objectName);

    SceneServices* Services() const { return services.get(); }
    /// `parentScene` is the scene that they draw on: unloading that one unloads this one first.
    void SetServices(std::unique_ptr<SceneServices> value, Scene* parentScene);

private:
    friend class GameObject;
    friend class Lifecycle;
    friend class Scenes;

    std::string name;
    std::vector<GameObject*> roots;
    std::unique_ptr<SceneServices> services;
    Ref<Scene> parent;
    /// Its objects are held inactive while it is built and while it is torn down.
    bool dormant = false;
    bool unloading = false;
};

} // namespace tramvik
