/*
 * Loads, populates and tears down scenes. Load and Unload queue an operation, and
 * AdvanceOperations takes the front one through two calls: the first reports progress, the second
 * does the work through LoadNow or UnloadNow. A load lists the new scene, builds it while it is
 * dormant, then wakes its roots, calls the listeners and finally tells the services. Teardown runs
 * the hooks of the whole group, children before parents, before it buries any of their objects.
 */
#include "platform/scene/Scenes.h"

#include "platform/base/Exception.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Lifecycle.h"
#include "platform/scene/Time.h"

#include <fmt/core.h>

#include <algorithm>
#include <deque>

namespace tramvik {

namespace {

/// What an operation reports during the frame before it does its work.
constexpr float PreparedProgress = 0.5f;

struct PendingOperation {
    std::shared_ptr<SceneOperation> operation;
    std::function<void(SceneOperation&)> work;
};

struct ScenesState {
    std::vector<const SceneRegistration*> registrations;
    std::unique_ptr<Scene> persistent;
    std::vector<std::unique_ptr<Scene>> loaded;
    Ref<Scene> active;
    std::deque<PendingOperation> pending;
    std::vector<Action<Scene&>> loadedListeners;
};

ScenesState& Stage() {
    // Built on first use and never deleted, so registrations that are static objects can reach it
    // during both static initialisation and destruction.
    static auto* state = new ScenesState;
    return *state;
}

const ResetHook resetScenes(&Scenes::DestroyAll, ResetHook::Stage::Objects);

std::shared_ptr<SceneOperation> Enqueue(std::function<void(SceneOperation&)> work) {
    auto operation = std::make_shared<SceneOperation>();
    Stage().pending.push_back({operation, std::move(work)});
    return operation;
}

/// Their scenes would go again at once, but only after they had set themselves up in a game that has ended.
void DropWaitingOperations() {
    // An operation whose work is running has already left the queue, so only waiting ones are
    // marked, unloads included.
    for (const PendingOperation& dropped : std::exchange(Stage().pending, {})) {
        dropped.operation->failed = dropped.operation->done = true;
    }
}

std::vector<Scene*> LoadedScenes() {
    std::vector<Scene*> scenes;
    for (const auto& scene : Stage().loaded) {
        scenes.push_back(scene.get());
    }
    return scenes;
}

} // namespace

SceneRegistration::SceneRegistration(std::string name, SceneBuilder builder)
    : name(std::move(name)), builder(std::move(builder)) {
    Stage().registrations.push_back(this);
}

SceneRegistration::~SceneRegistration() {
    std::erase(Stage().registrations, this);
}

std::shared_ptr<const SceneOperation> Scenes::Load(std::string_view name, LoadMode mode) {
    if (!IsRegistered(name)) {
        Log::Error(fmt::format("There is no scene named {}", name));
        return nullptr;
    }
    if (mode == LoadMode::Single) {
        DropWaitingOperations();
    }
    return Enqueue([name = std::string(name), mode](SceneOperation& load) { load.scene = LoadNow(name, mode); });
}

std::shared_ptr<const SceneOperation> Scenes::Unload(std::string_view name) {
    const Ref<Scene> scene = Find(name);
    if (!scene) {
        return nullptr;
    }
    // The reference is empty if the scene has gone before its turn comes; the operation then does
    // nothing and counts as done, not failed.
    return Enqueue([scene](SceneOperation&) {
        if (scene) {
            UnloadNow(*scene);
        }
    });
}

void Scenes::AdvanceOperations() {
    auto& pending = Stage().pending;
    if (pending.empty()) {
        return;
    }
    // The front operation spends one call here and does its work in the next, so two queued loads
    // take four calls.
    if (pending.front().operation->progress < PreparedProgress) {
        pending.front().operation->progress = PreparedProgress;
        return;
    }
    // Taken off the queue before it runs, because the work may itself queue or drop operations.
    const PendingOperation next = std::move(pending.front());
    pending.pop_front();
    next.operation->failed = !RunGuarded([&] { next.work(*next.operation); });
    next.operation->progress = 1;
    next.operation->done = true;
}

bool Scenes::IsRegistered(std::string_view name) {
    return std::ranges::any_of(Stage().registrations, [&](const auto* known) { return known->name == name; });
}

Scene& Scenes::LoadNow(std::string_view name, LoadMode mode) {
    // The newest registration wins, so a test can stand in for a scene.
    const auto& registrations = Stage().registrations;
    for (auto known = registrations.rbegin(); known != registrations.rend(); ++known) {
        if ((*known)->name == name) {
            return LoadNow((*known)->name, (*known)->builder, mode);
        }
    }
    throw Exception(fmt::format("There is no scene named {}", name));
}

Scene& Scenes::LoadNow(std::string name, const SceneBuilder& builder, LoadMode mode) {
    if (mode == LoadMode::Single) {
        TearDown(LoadedScenes());
        Time::MarkLoad();
    }
    Scene& scene = *Stage().loaded.emplace_back(std::make_unique<Scene>(std::move(name)));
    // A reference to a scene that was just torn down is empty, so its successor takes over; an
    // additive load leaves a living active scene alone.
    if (!Stage().active) {
        Stage().active = scene;
    }
    Populate(scene, builder);

    scene.dormant = false;
    for (GameObject* root : scene.Roots()) {
        Lifecycle::RefreshActivity(*root);
    }
    std::erase_if(Stage().loadedListeners, [](const auto& listener) { return !listener; });
    // Walks a copy, because a listener may add another one, which would then be called from the
    // next load on.
    for (const auto& listener : std::vector(Stage().loadedListeners)) {
        RunGuarded([&] { listener(scene); });
    }
    if (scene.services) {
        scene.services->OnSceneAwake();
    }
    return scene;
}

void Scenes::Populate(Scene& scene, const SceneBuilder& builder) {
    scene.dormant = true;
    // While the builder runs, the new scene is the active one, so templates instantiated without a
    // parent land in it. The previous scene returns on success and on failure alike.
    const Ref<Scene> activeBefore = std::exchange(Stage().active, Ref<Scene>(scene));
    try {
        builder(scene);
        if (scene.services) {
            scene.services->OnSceneBuilt();
        }
    } catch (...) {
        Stage().active = activeBefore;
        UnloadNow(scene);
        throw;
    }
    Stage().active = activeBefore;
}

// Collects the scene and its descendants in one pass, which works because parents come earlier in
// the loaded list. With A, B under A and C under B, the group grows to A, B, C, and TearDown then
// handles C, B, A. The persistent scene is not in that list, so passing it unloads nothing.
void Scenes::UnloadNow(Scene& scene) {
    std::vector<Scene*> going;
    for (Scene* candidate : LoadedScenes()) {
        if (candidate == &scene || std::ranges::count(going, candidate->parent.Get()) > 0) {
            going.push_back(candidate);
        }
    }
    TearDown(std::move(going));
}

void Scenes::TearDown(std::vector<Scene*> scenes) {
    // Marks each scene as unloading and drops those already marked, so a hook that unloads the
    // same scene again does not tear it down twice.
    std::erase_if(scenes, [](Scene* scene) { return std::exchange(scene->unloading, true); });
    // A child scene is always loaded after its parent.
    std::ranges::reverse(scenes);

    for (Scene* scene : scenes) {
        scene->dormant = true;
        Lifecycle::Deactivate(scene->Roots());
        if (scene->services) {
            scene->services->OnSceneUnloading();
        }
        Lifecycle::RunDestroyHooks(scene->Roots());
    }
    for (Scene* scene : scenes) {
        // Asks for the roots anew each time, so objects that hooks added to the scene go too.
        while (!scene->roots.empty()) {
            Lifecycle::Bury(scene->Roots());
        }
        if (scene->services) {
            scene->services->OnSceneUnloaded();
        }
        // References to the scene end here, while its memory is only handed to FreeLater.
        scene->EndLifetime();
        auto& loaded = Stage().loaded;
        const auto place = std::ranges::find(loaded, scene, &std::unique_ptr<Scene>::get);
        if (place != loaded.end()) {
            Lifecycle::FreeLater(std::move(*place));
            loaded.erase(place);
        } else {
            // A scene outside the loaded list is the persistent one; the next call of Persistent
            // makes a fresh one.
            Lifecycle::FreeLater(std::move(Stage().persistent));
        }
    }
}

Scene* Scenes::Find(std::string_view name) {
    const auto& loaded = Stage().loaded;
    const auto found = std::ranges::find_if(loaded, [&](const auto& scene) { return scene->name == name; });
    return found == loaded.end() ? nullptr : found->get();
}

std::vector<Scene*> Scenes::All() {
    std::vector<Scene*> scenes = LoadedScenes();
    if (Stage().persistent) {
        scenes.insert(scenes.begin(), Stage().persistent.get());
    }
    return scenes;
}

Scene& Scenes::Active() {
    ScenesState& stage = Stage();
    if (!stage.active) {
        // With nothing loaded, an ordinary scene is made on demand, and the next single load
        // unloads it like any other.
        if (stage.loaded.empty()) {
            stage.loaded.push_back(std::make_unique<Scene>("Startup"));
        }
        stage.active = *stage.loaded.front();
    }
    return *stage.active;
}

void Scenes::SetActive(Scene& scene) {
    Stage().active = scene;
}

Scene& Scenes::Persistent() {
    if (!Stage().persistent) {
        Stage().persistent = std::make_unique<Scene>("Persistent");
    }
    return *Stage().persistent;
}

void Scenes::AddLoadedListener(Action<Scene&> listener) {
    Stage().loadedListeners.push_back(std::move(listener));
}

void Scenes::DestroyAll() {
    // Hooks may create objects, and with them a new scene.
    do {
        TearDown(All());
        Lifecycle::FreeDestroyed();
    } while (!All().empty());
    // Cleared after the loop, so whatever the hooks queued or added is dropped as well.
    Stage().pending.clear();
    Stage().loadedListeners.clear();
}

} // namespace tramvik
