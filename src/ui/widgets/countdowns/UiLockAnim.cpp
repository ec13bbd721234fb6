/*
 * Runs a padlock's opening as one clip, timed by a routine that hides the object and calls back at
 * the end. The routine's handle tells whether it plays, while isOpening lets OnDisable finish the
 * hiding after an interruption.
 */
#include "ui/widgets/countdowns/UiLockAnim.h"

#include "art/kit/Kit.h"
#include "core/audio/AudioController.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CUiLockAnim& CUiLockAnim::Build(GameObject& root, float size) {
    auto& lock = root.Add<CUiLockAnim>();
    const auto body = kit::Node(root).Size(size, size).Box("Body");
    body.Add<CanvasGroup>();
    body.Icon("Closed", size, "🔒");
    body.Icon("Open", size, "🔓").Hidden();
    // The lock shakes until 0.4 s, swaps the closed icon for the open one, then grows to 1.5 times
    // its size and fades from 0.7 s to 1 s.
    lock.anim = root.Add<ClipPlayer>().Add(
        AnimationClip("Unlock")
            .Rotation("Body", Axes::Z, {{0, 0}, {0.1f, 14}, {0.2f, -14}, {0.3f, 10}, {0.4f, 0}})
            .Active("Body/Closed", {{0, true}, {0.4f, false}})
            .Active("Body/Open", {{0, false}, {0.4f, true}})
            .Scale("Body", Axes::All, {{0.4f, 1}, {1, 1.5f}})
            .Alpha("Body", {{0.7f, 1}, {1, 0}}));
    return lock;
}

void CUiLockAnim::SetActiveObject(bool state, bool forceRebind) {
    Object().SetActive(state);
    if (forceRebind && !IsPlaying()) {
        ShowClosed();
    }
}

void CUiLockAnim::PlayUnlockAnim(Action<> onComplete) {
    Object().SetActive(true);
    // Under a hidden parent nothing starts, and onComplete does not run.
    if (!IsPlaying() && Object().IsActiveInHierarchy()) {
        playRoutine = StartRoutine(Play(std::move(onComplete)));
    }
}

void CUiLockAnim::Rewind() {
    isOpening = false;
    // The routine is stopped first because SetActiveObject skips the reset while it plays.
    StopRoutine(playRoutine);
    SetActiveObject(true, true);
}

void CUiLockAnim::OnDisable() {
    StopRoutine(playRoutine);
    // A lock interrupted by a hidden parent hides itself too, so it does not come back half open
    // with the parent.
    if (std::exchange(isOpening, false)) {
        Object().SetActive(false);
    }
}

Routine CUiLockAnim::Play(Action<> onComplete) {
    isOpening = true;
    PlaySound(EAudioSound::Unlock);
    anim->Play();
    co_await WaitSeconds(anim->Length());
    // Cleared before hiding: OnDisable would otherwise stop this very routine ahead of onComplete.
    playRoutine = {};
    Object().SetActive(false);
    onComplete();
}

void CUiLockAnim::ShowClosed() {
    anim->Stop();
    anim->Rewind();
    anim->Sample();
}

} // namespace tramvik
