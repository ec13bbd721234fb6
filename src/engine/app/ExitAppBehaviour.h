#pragma once

#include "platform/scene/Component.h"

#include <string_view>

namespace tramvik {

/// An empty scene: loading it as a single scene unloads all others.
inline constexpr std::string_view BlankSceneName = "_Blank";

/// Takes the application down over a few frames: the scenes, then the persistent objects, then the process.
class CExitAppBehaviour final : public Component {
public:
    static void ExitApp();
    static void DestroyDontDestroyOnLoadSceneContent();

    void Shutdown();

private:
    Routine ExitRoutine();
};

} // namespace tramvik
