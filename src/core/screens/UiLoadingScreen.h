#pragma once

#include "engine/events/Event.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CLoadingProgressData;
class CUiLoadingScreenGraphicsPromo;
class CanvasGroup;
class Container;
class Label;
class Slider;

/// Covers the screen while a game mode loads.
class CUiLoadingScreen final : public Component {
public:
    static CUiLoadingScreen& Build(GameObject& root);

    void Initialize();
    void ConstructAfterBaseGameInitialized(Container& container);
    void ResetObject();

    /// Ignored while it is active. `onFadeComplete` starts the load and hands it to `SetData`.
    void ShowLoadingScreen(Action<> onFadeComplete);
    void SetData(std::shared_ptr<const CLoadingProgressData> progress);
    /// Runs when the load is done, the last one added first; at once when there is no load.
    void AddActionToOneTimeExecuteOnLoadingDone(Action<> action);
    bool IsActive() const { return loadingCoroutine.IsRunning() || canvasTween.IsActive(); }

    CEvent<> OnLoadingStart;
    CEvent<> OnLoadingFullyCoveredScreen;
    CEvent<> OnLoadingDoneBeforeAnimation;
    CEvent<> OnLoadingDone;

private:
    Routine FollowProgress(std::shared_ptr<const CLoadingProgressData> progress);
    void ShowPercent(float share);
    void StopLoadingScreen();
    void OnFadedOut();
    void RunOneTimeActions();
    void SetState(bool shown);

    Ref<CanvasGroup> canvasGroup;
    Ref<Slider> progressSlider;
    Ref<Label> progressText;
    Ref<Label> labelText;
    Ref<GameObject> defaultGraphics;
    Ref<CUiLoadingScreenGraphicsPromo> promoGraphics;
    RoutineHandle loadingCoroutine;
    Tween canvasTween;
    std::vector<Action<>> actionsToExecuteOnLoadingDone;
    /// Once in this connection, so the saved player is a good one.
    bool hasLoaded = false;
};

} // namespace tramvik
