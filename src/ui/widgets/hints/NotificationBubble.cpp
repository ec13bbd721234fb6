#include "ui/widgets/hints/NotificationBubble.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CNotificationBubble::SetOpen(bool state, bool animate) {
    if (std::exchange(isOpen, state) == state) {
        return;
    }
    showTween.Complete();
    const auto settle = [this, state] {
        notificationHolder->SetShown(state);
        SetPulsing(state);
    };
    Transform& holder = GetTransform();
    if (!animate) {
        holder.SetLocalScale(1);
        settle();
        return;
    }
    constexpr float RiseSeconds = 0.2f;
    const float from = state ? 0 : 1;
    const Ease ease = state ? Ease::OutBack : Ease::InBack;
    notificationHolder->SetShown(true);
    holder.SetLocalScale({from, from, 1});
    showTween =
        tweens::Sequence(*this)
            .Append(tweens::ScaleX(holder, 1 - from, duration).SetEase(ease))
            .Insert(state ? 0 : duration - RiseSeconds, tweens::ScaleY(holder, 1 - from, RiseSeconds).SetEase(ease))
            .OnComplete(Bind(this, settle));
}

void CNotificationBubble::SetPulsing(bool state) {
    Transform& text = notificationText->GetTransform();
    textPulseTween.Kill();
    text.SetLocalScale(1);
    if (state) {
        textPulseTween = tweens::Sequence(*this)
                             .AppendInterval(6)
                             .Append(tweens::PunchScale(text, {0.25f, 0.25f, 0}, 0.5f, 0, 0).SetLoops(2))
                             .SetLoops(Tween::Forever);
    }
}

} // namespace tramvik
