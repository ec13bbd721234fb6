/*
 * Checks that ExitApp destroys both ordinary objects and those kept across loads by the time a
 * quit is requested.
 */
#include "engine/app/ExitAppBehaviour.h"
#include "platform/scene/Application.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

TEST(ExitApp, DestroysEverythingBeforeItQuits) {
    const Ref<GameObject> inScene = GameObject::Create("InScene");
    const Ref<GameObject> persistent = GameObject::Create("Persistent");
    persistent->KeepAcrossLoads();

    CExitAppBehaviour::ExitApp();
    ASSERT_TRUE(StepUntil([] { return Application::IsQuitRequested(); }, 1));
    // A Ref to a destroyed object converts to false.
    EXPECT_FALSE(inScene || persistent);
}

} // namespace
} // namespace tramvik
