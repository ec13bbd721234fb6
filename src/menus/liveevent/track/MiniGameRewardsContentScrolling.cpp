/*
 * Scrolls the track by tweening its content, whose x is the negative of the distance from the
 * start.
 */
#include "menus/liveevent/track/MiniGameRewardsContentScrolling.h"

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CMiniGameRewardsContentScrolling::ScrollTo(float position, Action<> onComplete, float duration) {
    // Leftover scroll movement would pull against the tween.
    scrollRect->StopMovement();
    RectTransform& content = *scrollRect->Content();
    // Content 3000 wide in a viewport of 1000 hides 2000, so position 2500 ends at x -2000. A
    // track that fits gives 0 and stays put.
    const float hidden = std::max(content.Width() - scrollRect->Viewport().Width(), 0.f);
    const float target = std::clamp(position, 0.f, hidden);
    if (target == -content.AnchoredPosition().x) {
        return onComplete();
    }
    movementTween = tweens::AnchoredMoveX(content, -target, duration).SetEase(Ease::InOutSine);
    movementTween.OnComplete(std::move(onComplete));
}

void CMiniGameRewardsContentScrolling::StopScrollMovement() {
    movementTween.Kill();
}

} // namespace tramvik
