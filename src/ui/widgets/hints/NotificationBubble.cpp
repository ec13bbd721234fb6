#include "ui/widgets/hints/NotificationBubble.h"

#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

void CNotificationBubble::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

void CNotificationBubble::SetInviting(bool state, bool animate) {
    hasReason = state;
    Refresh(animate);
}

void CNotificationBubble::Update() {
    Refresh(true);
}

void CNotificationBubble::Refresh(bool animate) {
    const bool invites = hasReason && !progressManager->IsInTutorial();
    if (std::exchange(isInviting, invites) == invites) {
        return;
    }
    OnInvitingChanged.Invoke(invites);
    nextTurn.Kill();
    if (!invites) {
        SetOpen(false, animate);
        return;
    }
    const float rest = lastInvitation ? *lastInvitation + SecondsBetweenInvitations - Time::Now() : 0;
    if (rest <= 0) {
        OpenForAWhile(animate);
    } else {
        nextTurn = tweens::DelayedCall(*this, rest, Bind(this, [this] { OpenForAWhile(true); }));
    }
}

void CNotificationBubble::OpenForAWhile(bool animate) {
    lastInvitation = Time::Now();
    SetOpen(true, animate);
    nextTurn = tweens::Sequence(*this)
                   .AppendInterval(OpenSeconds)
                   .AppendCallback(Bind(this, [this] { SetOpen(false, true); }))
                   .AppendInterval(SecondsBetweenInvitations - OpenSeconds)
                   .OnComplete(Bind(this, [this] { OpenForAWhile(true); }));
}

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
