/*
 * Keeps one clone per tween asset, made on first use, and plays one at a time: each new start
 * stops the current one first.
 */
#include "engine/tweens/Tweener.h"

namespace tramvik {

void CTweener::Tween(const TweenAsset& asset, const Action<>& onComplete) {
    // Comes before the null check, so a null asset still ends the current tween.
    Stop();
    if (!asset) {
        return;
    }
    // A new asset gets an empty entry here, which the branch below fills for later plays.
    std::shared_ptr<CTween>& copy = tweenInstanceDictionary[asset];
    if (!copy) {
        copy = asset->Clone();
        copy->Init(*this);
    }
    actualTween = copy;
    actualTween->Tween(onComplete);
}

void CTweener::Stop() {
    if (actualTween && (actualTween->IsTweening() || actualTween->IsPaused())) {
        actualTween->Stop();
    }
}

void CTweener::SetPause(bool pauseStatus) {
    if (actualTween) {
        actualTween->SetPause(pauseStatus);
    }
}

void CTweener::OnMenuOpenStart() {
    if (pauseTweenWhenMenuCloses) {
        SetPause(false);
    }
}

void CTweener::OnMenuCloseEnd() {
    if (pauseTweenWhenMenuCloses) {
        SetPause(true);
    }
}

void CTweener::OnEnable() {
    if (autoActive) {
        Tween();
    }
}

void CTweener::OnDestroy() {
    Stop();
    if (actualTween) {
        actualTween->Destroy();
    }
}

} // namespace tramvik
