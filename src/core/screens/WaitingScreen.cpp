#include "core/screens/WaitingScreen.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

constexpr float WaitingFadeSeconds = 0.2f;
constexpr float PropellerTurnSeconds = 0.7f;

} // namespace

void CWaitingScreen::Init() {
    HideInstant();
}

void CWaitingScreen::Show() {
    if (std::exchange(active, true)) {
        return;
    }
    fadeTween.Kill();
    CAnalytics::ShowServerWaitingScreen();
    if (!spinTween.IsActive()) {
        spinTween = tweens::LocalRotate(*propeller, {0, 0, -360}, PropellerTurnSeconds)
                        .SetRelative()
                        .SetEase(Ease::Linear)
                        .SetLoops(Tween::Forever);
    }
    canvasGroup->SetBlocksRaycasts(true);
    fadeTween = tweens::Fade(*canvasGroup, 1, WaitingFadeSeconds);
}

void CWaitingScreen::Hide() {
    if (std::exchange(active, false)) {
        fadeTween.Kill();
        fadeTween =
            tweens::Fade(*canvasGroup, 0, WaitingFadeSeconds).OnComplete(Bind(this, &CWaitingScreen::ApplyHiddenState));
    }
}

void CWaitingScreen::HideInstant() {
    active = false;
    fadeTween.Kill();
    ApplyHiddenState();
}

void CWaitingScreen::ApplyHiddenState() {
    canvasGroup->SetShown(false);
    spinTween.Kill();
}

} // namespace tramvik
