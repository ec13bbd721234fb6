#include "core/screens/UiLoadingScreen.h"

#include "core/root/BaseGame.h"
#include "core/scenes/LoadingProgressData.h"
#include "core/screens/UiLoadingScreenGraphicsPromo.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "platform/base/Log.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/di/Container.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "platform/tween/Tweens.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

constexpr float LoadingFadeSeconds = 0.2f;
constexpr float LoadingZoomSeconds = 0.4f;
constexpr float LoadingZoomScale = 3;
/// Whole bars a second.
constexpr float LoadingBarSpeed = 4;

/// Unpacking is the first half of the bar, and the scenes are the second.
float LoadedShare(const CLoadingProgressData& progress) {
    return (progress.BundleUnpackProgress() + (progress.BundleUnpackSuccess ? progress.SceneLoadProgress() : 0)) / 2;
}

} // namespace

void CUiLoadingScreen::Initialize() {
    promoGraphics->Hide();
    SetState(false);
}

void CUiLoadingScreen::ConstructAfterBaseGameInitialized(Container& container) {
    container.Inject(*promoGraphics);
}

void CUiLoadingScreen::ResetObject() {
    StopRoutine(loadingCoroutine);
    canvasTween.Kill();
    promoGraphics->ResetObject();
    for (CEvent<>* event :
         {&OnLoadingStart, &OnLoadingFullyCoveredScreen, &OnLoadingDoneBeforeAnimation, &OnLoadingDone}) {
        event->RemoveAllListeners();
    }
    actionsToExecuteOnLoadingDone.clear();
    hasLoaded = false;
    SetState(false);
}

void CUiLoadingScreen::ShowLoadingScreen(Action<> onFadeComplete) {
    if (IsActive()) {
        return;
    }
    RunGuarded([this] { OnLoadingStart.Invoke(); });

    tweens::Kill(canvasGroup->GetTransform());
    canvasGroup->GetTransform().SetLocalScale(Vec3(1));
    SetState(true);
    canvasGroup->SetAlpha(0);
    ShowPercent(0);
    defaultGraphics->SetActive(!promoGraphics->TryShow());

    canvasTween = tweens::Fade(*canvasGroup, 1, LoadingFadeSeconds).OnComplete(Bind(this, [this, onFadeComplete] {
        RunGuarded([this] { OnLoadingFullyCoveredScreen.Invoke(); });
        onFadeComplete();
    }));
}

void CUiLoadingScreen::SetData(std::shared_ptr<const CLoadingProgressData> progress) {
    StopRoutine(loadingCoroutine);
    loadingCoroutine = StartRoutine(FollowProgress(std::move(progress)));
}

void CUiLoadingScreen::AddActionToOneTimeExecuteOnLoadingDone(Action<> action) {
    actionsToExecuteOnLoadingDone.push_back(std::move(action));
    if (!IsActive()) {
        RunOneTimeActions();
    }
}

Routine CUiLoadingScreen::FollowProgress(std::shared_ptr<const CLoadingProgressData> progress) {
    for (float shown = 0; shown < 1 || !progress->AllScenesLoaded();) {
        co_await WaitEndOfFrame();
        if (progress->LoadProcessFailed) {
            CBaseGameErrorManager& errors = CBaseGame::Instance().ErrorManager;
            progress->BundleUnpackSuccess && !hasLoaded ? errors.ShowStartError() : errors.ShowLoadGameError();
            co_return;
        }
        if (progress->BundleDownloadProcessing() && progress->SizeToDownloadInMb() > 0) {
            labelText->SetText(RichText::Capitals(Tr("LoadingScreen.DownloadingGameContent")));
            progressSlider->SetValue(progress->BundleDownloadProgress());
            progressText->SetText(progress->DownloadText());
        } else {
            shown = std::min(LoadedShare(*progress), shown + LoadingBarSpeed * Time::UnscaledDelta());
            ShowPercent(shown);
        }
    }
    co_await WaitEndOfFrame();
    StopLoadingScreen();
}

void CUiLoadingScreen::ShowPercent(float share) {
    labelText->SetText(RichText::Capitals(Tr("LoadingScreen.LoadingScenes")));
    progressSlider->SetValue(share);
    progressText->SetText(Format("{0}%", CMath::RoundToInt(share * 100)));
}

void CUiLoadingScreen::StopLoadingScreen() {
    // The listeners find the screen no longer active.
    loadingCoroutine = {};
    hasLoaded = true;
    RunGuarded([this] { OnLoadingDoneBeforeAnimation.Invoke(); });
    RunOneTimeActions();
    if (IsActive()) {
        // One of them has begun the next load.
        return;
    }
    tweens::Scale(canvasGroup->GetTransform(), LoadingZoomScale, LoadingZoomSeconds);
    canvasTween =
        tweens::Fade(*canvasGroup, 0, LoadingFadeSeconds).OnComplete(Bind(this, &CUiLoadingScreen::OnFadedOut));
}

void CUiLoadingScreen::OnFadedOut() {
    SetState(false);
    promoGraphics->Hide();
    // Those that were added during the fade.
    RunOneTimeActions();
    OnLoadingDone.Invoke();
    CAnalytics::FirstTechnicalFlow(EFirstTechnicalFlow::LoadingScreenLoadingDone);
}

void CUiLoadingScreen::RunOneTimeActions() {
    const std::vector<Action<>> actions = std::exchange(actionsToExecuteOnLoadingDone, {});
    for (auto action = actions.rbegin(); action != actions.rend(); ++action) {
        RunGuarded(*action);
    }
}

void CUiLoadingScreen::SetState(bool shown) {
    canvasGroup->SetShown(shown);
    canvasGroup->Object().SetActive(shown);
}

} // namespace tramvik
