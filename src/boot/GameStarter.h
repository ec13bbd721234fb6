#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class CLoadingProgressData;

/// Takes the game from a cold start, or a restart, to the load of its first mode.
class CGameStarter final : public Component {
public:
    /// Loads the scene that holds the starter. Everything else follows from it.
    static void Launch();
    /// Start-up asked the application to quit, because not even the game root could be made.
    static bool HasFailed();

    /// From the beginning, whatever was under way.
    void StartLoading();

private:
    void Awake() override;
    void Start() override;

    Routine PreprocessStart();
    Routine CreateBaseGame();
    Routine FirstStartGame();
    Routine ProcessLoad();
    Routine WaitForAttRequest();
    Routine LoadFontBundles(std::shared_ptr<CLoadingProgressData> progress);
    Routine EnterGame();

    static std::vector<int> GetBundlesToLoad();
    static void AdoptSystemLanguage();

    bool isTrackingAnswered = false;
};

} // namespace tramvik
