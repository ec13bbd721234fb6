#include "menus/shop/dispatchers/DispatcherShopWidgets.h"

#include "core/root/BaseGameShortcut.h"
#include "menus/shop/strip/ContinuousTabMenuLayout.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

constexpr Vec3 PoppedOut{0, 0, 1};
constexpr Vec3 PoppedIn{1, 1, 1};
constexpr float BubbleSeconds = 0.4f;

} // namespace

void CDispatcherShopCountdown::Construct(CPlayerDataDispatchersManager& dispatchers) {
    dispatchersManager = dispatchers;
}

void CDispatcherShopCountdown::Init(EDispatcher dispatcher) {
    dispatcherId = dispatcher;
    timeText->Init({}, {}, Bind(this, &CDispatcherShopCountdown::OnZeroReached));
    canvasGroup->SetShown(false);
}

int CDispatcherShopCountdown::Set(bool animate) {
    // A trip may outlast the time that was paid for.
    const auto held = dispatchersManager->GetDispatcher(dispatcherId);
    const std::int64_t end = held ? std::max(held->ExpirationTime(), held->CompletionTime()) : 0;
    const bool wasRunning = std::exchange(isRunning, CBaseGameShortcut::EpochTime() < end);

    timeText->SetEnabled(isRunning);
    if (isRunning) {
        timeText->SetTargetTime(end);
    } else {
        timeText->Text().SetText("");
    }
    if (wasRunning == isRunning) {
        return 0;
    }
    tweens::Kill(GetTransform());
    GetTransform().SetLocalScale(PoppedIn);
    canvasGroup->SetShown(isRunning);
    if (animate) {
        Pop();
    }
    return isRunning ? -1 : 1;
}

void CDispatcherShopCountdown::Pop() {
    canvasGroup->SetShown(true);
    GetTransform().SetLocalScale(isRunning ? PoppedOut : PoppedIn);
    tweens::Scale(GetTransform(), isRunning ? PoppedIn : PoppedOut, 0.5f)
        .SetEase(isRunning ? Ease::OutBack : Ease::InBack)
        .OnComplete(Bind(this, [this] { canvasGroup->SetShown(isRunning); }));
}

void CDispatcherShopCountdown::SetActive(bool state) {
    timeText->SetEnabled(state && isRunning);
}

void CDispatcherShopCountdown::AnimateBounce() {
    tweens::Complete(GetTransform());
    tweens::PunchScale(GetTransform(), Vec3(0.2f), 0.4f, 0, 0.4f);
}

void CDispatcherShopCountdown::OnZeroReached() {
    // Nothing else says that a dispatcher's time is up. They count as hired during its last second.
    timeText->SetEnabled(false);
    if (auto* layout = Object().FindInParents<CContinuousTabMenuLayout>()) {
        tweens::DelayedCall(*this, 1, Bind(layout, &CContinuousTabMenuLayout::UpdateAndCull));
    }
}

void CDispatcherDurationBubble::SetText(std::string_view duration) {
    text->SetText(duration);
}

void CDispatcherDurationBubble::ShowDuration(bool shown) {
    if (!sequence.IsActive()) {
        GetTransform().SetLocalScale({1, shown ? 1 : 0, 1});
    }
}

void CDispatcherDurationBubble::AnimatePopout(int direction) {
    if (direction > 0) {
        StartSequence(PoppedOut);
        InsertGrowing(0);
    } else if (direction < 0) {
        StartSequence(PoppedIn);
        InsertShrinking(0);
    }
}

void CDispatcherDurationBubble::AnimateChange(Action<> midway) {
    StartSequence(PoppedIn);
    InsertShrinking(0);
    sequence.InsertCallback(BubbleSeconds, std::move(midway));
    InsertGrowing(BubbleSeconds);
}

void CDispatcherDurationBubble::StartSequence(Vec3 scale) {
    sequence.Kill();
    GetTransform().SetLocalScale(scale);
    sequence = tweens::Sequence(*this);
}

void CDispatcherDurationBubble::InsertShrinking(float time) {
    sequence.Insert(time, tweens::ScaleX(GetTransform(), 0, BubbleSeconds).SetEase(Ease::InBack))
        .Insert(time + BubbleSeconds / 2, tweens::ScaleY(GetTransform(), 0, BubbleSeconds / 2).SetEase(Ease::InBack));
}

void CDispatcherDurationBubble::InsertGrowing(float time) {
    sequence.Insert(time, tweens::ScaleX(GetTransform(), 1, BubbleSeconds).SetEase(Ease::OutBack))
        .Insert(time, tweens::ScaleY(GetTransform(), 1, BubbleSeconds / 2).SetEase(Ease::OutBack));
}

} // namespace tramvik
