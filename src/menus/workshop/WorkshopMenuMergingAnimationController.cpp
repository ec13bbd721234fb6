/*
 * Drives the merging machine along two separate tracks: a tween sequence that pulls the items into
 * Chamber, and a working state that switches the loop sound, the animator and the particles
 * together. The tracks meet in the callback after the flights, which plays the sparks only while
 * the working state is on.
 */
#include "menus/workshop/WorkshopMenuMergingAnimationController.h"

#include "art/sounds/AudioSound.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/RectTransform.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/tween/Tweens.h"

#include <utility>

namespace tramvik {

void CWorkshopMenuMergingAnimationController::PlayMergeStartAnimation(const std::vector<Ref<RectTransform>>& items,
                                                                      RectTransform& result) {
    constexpr float Flight = 0.45f;
    constexpr float Stagger = 0.12f;
    StopMergeStartAnimation();
    mergeStartAnimation = tweens::Sequence(*this);
    float start = 0;
    for (const auto& item : items) {
        mergeStartAnimation.Insert(start, tweens::AnchoredMove(*item, Chamber, Flight).SetEase(Ease::InBack))
            .Insert(start, tweens::Scale(*item, 0.0f, Flight).SetEase(Ease::InCubic));
        // Flights overlap: three items start at 0, 0.12 and 0.24, so the last lands at 0.69, and
        // the callback and punch appended below wait for it.
        start += Stagger;
    }
    const auto strike = [this] {
        if (isWorking) {
            sparks->Play();
        }
    };
    mergeStartAnimation.AppendCallback(Bind(this, strike))
        .Append(tweens::PunchScale(result, {0.25f, 0.25f, 0}, 0.5f, 0, 0));
}

void CWorkshopMenuMergingAnimationController::StopMergeStartAnimation() {
    mergeStartAnimation.Complete();
}

void CWorkshopMenuMergingAnimationController::Stop() {
    // Lowering isWorking before completing the sequence keeps a callback run by that completion
    // from replaying the sparks just cleared.
    SetWorking(false);
    StopMergeStartAnimation();
}

void CWorkshopMenuMergingAnimationController::SetWorking(bool state) {
    if (std::exchange(isWorking, state) == state) {
        return;
    }
    mergeLoopSound.SetPlaying(EAudioSound::Merge_Loop, state, 0.5f);
    animator->Play(state ? WorkingState : IdleState);
    if (state) {
        mainItemParticle->Play();
        steam->Play();
    } else {
        mainItemParticle->StopAndClear();
        steam->StopAndClear();
        sparks->StopAndClear();
    }
}

} // namespace tramvik
