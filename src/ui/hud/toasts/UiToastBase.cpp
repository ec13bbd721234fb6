#include "ui/hud/toasts/UiToastBase.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Time.h"
#include "platform/tween/Tweens.h"
#include "ui/hud/toasts/UiToastManager.h"

namespace tramvik {

void CUiToastBase::Init(CUiToastManager& owner) {
    manager = owner;
    canvasGroup->SetShown(false);
    button->OnClick.AddListener(Bind(this, &CUiToastBase::OnButtonClick));
}

void CUiToastBase::OnSpawned() {
    stateTime = 0;
    SetState(true, FadeDuration);
    banner->SetAnchoredPosition({0, banner->Height() / 2});
    tweens::AnchoredMoveY(*banner, 0, FadeDuration).SetEase(Ease::OutBack);
    PlaySound(EAudioSound::Notification);
}

void CUiToastBase::OnReleased() {
    StopRoutine(movement);
    fadeTween.Kill();
    tweens::Kill(*banner);
    isActive = false;
    canvasGroup->SetShown(false);
}

void CUiToastBase::OnButtonClick() {
    manager->ReleaseToast();
}

void CUiToastBase::SetPosition(Vec3 worldPosition) {
    GetTransform().SetPosition(worldPosition);
}

void CUiToastBase::UpdateElement() {
    if (!isActive) {
        return;
    }
    stateTime += Time::Delta();
    if (stateTime > ActiveDuration) {
        SetState(false, AnimationDuration);
        movement = StartRoutine(Return());
    }
}

void CUiToastBase::Hide(bool state) {
    if (state == isActive && !movement.IsRunning()) {
        SetState(!state, FadeDuration);
    }
}

void CUiToastBase::SetState(bool enable, float duration) {
    isActive = enable;
    canvasGroup->SetBlocksRaycasts(enable);
    canvasGroup->SetInteractable(enable);
    fadeTween.Kill();
    fadeTween = tweens::Fade(*canvasGroup, enable ? 1 : 0, duration);
}

Routine CUiToastBase::Return() {
    for (float t = 0; t < 1; t += Time::Delta() / AnimationDuration) {
        banner->SetAnchoredPosition({0, banner->Height() * t * t / (2 * t * t - 2 * t + 1)});
        co_await WaitFrame();
    }
    manager->ReleaseToast();
}

} // namespace tramvik
