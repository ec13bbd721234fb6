#include "ui/tags/UiNameTagGarbage.h"

#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/base/Numeric.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/tags/UiNameTagManagerBase.h"
#include "ui/tags/UiNameTagText.h"

namespace tramvik {

void CUiNameTagGarbageState::OnAttached() {
    Object().GetOrAdd<CanvasGroup>().SetShown(false);
}

void CUiNameTagGarbageState::SetState(bool enabled) {
    auto& group = Object().Get<CanvasGroup>();
    fadeTween.Kill();
    fadeTween = tweens::Fade(group, enabled ? 1 : 0, 0.4f).OnComplete(Bind(&group, [&group, enabled] {
        group.SetShown(enabled);
    }));
}

void CUiNameTagGarbage::OnNameTagSpawned(const CNameTagDataBase& data) {
    Reset();
    TweenHoverNameTag(rewardHover);
    TweenHoverNameTag(showcaseHover);
    CUiNameTagBaseText::OnNameTagSpawned(data);
}

void CUiNameTagGarbage::UpdateData(const CNameTagDataBase& data) {
    CUiNameTagBaseText::UpdateData(data);
    const auto* garbage = data.As<CNameTagDataGarbage>();
    if (!garbage) {
        return;
    }
    dumpObject = garbage->DumpObject;
    const bool isContainer = dumpObject->IsContainer();
    for (const auto& [type, look] : looks) {
        look->SetActive((type == ENameTagGarbageType::Container) == isContainer);
    }
    if (state == ENameTagGarbageState::None) {
        ChangeState(!isContainer && dumpObject->IsActive() ? ENameTagGarbageState::Waiting
                                                           : ENameTagGarbageState::Showcase);
    }
}

void CUiNameTagGarbage::OnNameTagReleased() {
    CUiNameTagBaseText::OnNameTagReleased();
    Reset();
    ReleaseHoverNameTag(rewardHover);
    ReleaseHoverNameTag(showcaseHover);
}

void CUiNameTagGarbage::Reset() {
    StopRoutine(waiting);
    ChangeState(ENameTagGarbageState::None);
    progressImage->SetFillAmount(0);
}

void CUiNameTagGarbage::ChangeState(ENameTagGarbageState newState) {
    if (newState == state) {
        return;
    }
    if (states.contains(state)) {
        states.at(state)->SetState(false);
    }
    state = newState;
    if (states.contains(state)) {
        states.at(state)->SetState(true);
    }
    nameTagText->SetState(state == ENameTagGarbageState::Info);
    PlayHover(true);

    if (state == ENameTagGarbageState::Waiting && !waiting.IsRunning()) {
        dumpObject->TryClickOnWasteDump();
        waiting = StartRoutine(Wait(ToInt(dumpObject->RequiredTime())));
    } else if (state == ENameTagGarbageState::Reward && dumpObject) {
        dumpObject->StopParticles();
    }
}

void CUiNameTagGarbage::PlayHover(bool plays) const {
    rewardHover.SetPlaying(plays && state == ENameTagGarbageState::Reward);
    showcaseHover.SetPlaying(plays && state == ENameTagGarbageState::Showcase);
}

Routine CUiNameTagGarbage::Wait(int seconds) {
    int shown = seconds;
    SetNameTagText(SKalvexTimeSpan(shown).GetTime());
    for (auto remaining = static_cast<float>(seconds); remaining > 0; remaining -= Time::Delta()) {
        progressImage->SetFillAmount(std::clamp(1 - remaining / ProgressSeconds, 0.f, 1.f));
        if (remaining < static_cast<float>(shown)) {
            SetNameTagText(SKalvexTimeSpan(--shown).GetTime());
        }
        co_await WaitFrame();
    }
    ChangeState(ENameTagGarbageState::Reward);
}

void CUiNameTagGarbage::OnButtonClick() {
    using enum ENameTagGarbageState;
    if (!dumpObject) {
        return;
    }
    if (state == Waiting || state == Info) {
        ChangeState(state == Info ? Waiting : Info);
    } else if (state == Reward || (state == Showcase && dumpObject->IsContainer())) {
        manager->WasteDumpNameTagManager->ClaimReward(*dumpObject, GetRectTransform());
    } else if (state == Showcase) {
        manager->WasteDumpNameTagManager->OnFirstNameTagClick(*dumpObject);
        ChangeState(Waiting);
    }
}

} // namespace tramvik
