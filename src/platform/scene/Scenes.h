#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Scene.h"

#include <functional>
#include <string_view>

namespace tramvik {

enum class LoadMode {
    /// Unloads every other scene first, and becomes the active one. Whatever still waits to be loaded is dropped.
    Single,
    Additive,
};

/// A load or unload under way: `co_await WaitFor(operation)`.
struct SceneOperation {
    bool IsDone() const { return done; }

    float progress = 0;
    bool done = false;
    /// The scene's builder threw, and the error is in the log; or a single load came first.
    bool failed = false;
    /// The scene that a finished load made.
    Ref<Scene> scene;
};

using SceneBuilder = std::function<void(Scene&)>;

/// Makes a scene loadable by name while it exists: `const SceneRegistration city("City", &BuildCity);`
class SceneRegistration {
public:
    SceneRegistration(std::string name, SceneBuilder builder);
    ~SceneRegistration();
    SceneRegistration(const SceneRegistration&) = delete;
    SceneRegistration& operator=(const SceneRegistration&) = delete;

private:
    friend class Scenes;

    std::string name;
    SceneBuilder builder;
};

/// The loaded scenes. Operations take a couple of frames each and finish in the order they were asked for.
class Scenes {
public:
    /// Null, with an error in the log, for a name that is not registered.
    static std::shared_ptr<const SceneOperation> Load(std::string_view name, LoadMode mode);
    /// Null if no such scene is loaded.
    static std::shared_ptr<const SceneOperation> Unload(std::string_view name);
    /// Without taking frames. An error in the builder reaches the caller.
    static Scene& LoadNow(std::string_view name, LoadMode mode);
    static Scene& LoadNow(std::string name, const SceneBuilder& builder, LoadMode mode = LoadMode::Additive);
    static void UnloadNow(Scene& scene);
    static bool IsRegistered(std::string_view name);

    static Scene* Find(std::string_view name);
    /// In loading order, after the persistent scene.
    static std::vector<Scene*> All();
    /// Where objects without a parent are created.
    static Scene& Active();
    static void SetActive(Scene& scene);
    /// Holds the objects that survive loads.
    static Scene& Persistent();

    /// Called for every scene once its components are awake, before its services are initialised.
    static void AddLoadedListener(Action<Scene&> listener);

    /// Tears everything down, the persistent objects included, and frees it. Not from inside a frame.
    static void DestroyAll();

private:
    friend class FrameLoop;

    static void AdvanceOperations();
    static void Populate(Scene& scene, const SceneBuilder& builder);
    static void TearDown(std::vector<Scene*> scenes);
};

} // namespace tramvik
