#include "engine/app/ExitAppBehaviour.h"

#include "platform/scene/Application.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Scenes.h"

namespace tramvik {

namespace {

const SceneRegistration blankScene{std::string(BlankSceneName), [](Scene&) {}};

void ShutDownInBlankScene(Scene& scene) {
    // It goes on listening, since another load of the blank scene would destroy the exit object.
    if (scene.Name() == BlankSceneName && !GameObject::FindAnywhere<CExitAppBehaviour>()) {
        scene.CreateObject("ExitApp").Add<CExitAppBehaviour>().Shutdown();
    }
}

} // namespace

void CExitAppBehaviour::ExitApp() {
    Scenes::AddLoadedListener(&ShutDownInBlankScene);
    Scenes::Load(BlankSceneName, LoadMode::Single);
}

void CExitAppBehaviour::DestroyDontDestroyOnLoadSceneContent() {
    for (GameObject* root : Scenes::Persistent().Roots()) {
        root->Destroy();
    }
}

void CExitAppBehaviour::Shutdown() {
    StopAllRoutines();
    StartRoutine(ExitRoutine());
}

Routine CExitAppBehaviour::ExitRoutine() {
    co_await WaitFrame();
    co_await WaitFrame();

    for (const Scene* scene : Scenes::All()) {
        for (GameObject* root : scene->Roots()) {
            if (root != &Object()) {
                root->Destroy();
            }
        }
    }
    co_await WaitFrame();

    // Destroy hooks may have brought singletons back. Bundles and their assets go with the objects that hold them.
    DestroyDontDestroyOnLoadSceneContent();
    co_await WaitFrame();

    Application::RequestQuit();
}

} // namespace tramvik
