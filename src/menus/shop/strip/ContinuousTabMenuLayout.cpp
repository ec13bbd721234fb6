#include "menus/shop/strip/ContinuousTabMenuLayout.h"

#include "engine/rendering/Screen.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

void CContinuousTabMenuLayout::Init() {
    scrollRect->SetEnabled(false);
    OnMove().AddListener(Bind(this, [this] { CullSegments(false); }));
    for (GameObject* child : scrollRect->Content()->Object().Children()) {
        auto* segment = child->Find<IContinuousTabSegment>();
        if (!segment) {
            throw Exception("The strip of tabs holds something that is no IContinuousTabSegment");
        }
        segment->Init();
        segment->SetInvisible();
        segments.emplace_back(segment);
    }
}

void CContinuousTabMenuLayout::Enable() {
    isActive = true;
    scrollRect->SetEnabled(true);
    UpdateSegments();
    // Setting the position carries out the pending layout, which gives the viewport its width.
    scrollRect->SetNormalizedPosition(AxisX, std::clamp(scrollRect->NormalizedPosition().x, 0.0f, 1.0f));
    CullSegments(true);
}

void CContinuousTabMenuLayout::Disable() {
    isActive = false;
    soughtPosition.reset();
    scrollTween.Kill();
    scrollRect->SetEnabled(false);
    for (const Ref<IContinuousTabSegment>& segment : std::exchange(visibleSegments, {})) {
        segment->SetInvisible();
    }
}

void CContinuousTabMenuLayout::UpdateSegments() {
    if (!isActive) {
        return;
    }
    for (const Ref<IContinuousTabSegment>& segment : segments) {
        segment->UpdateSegment();
    }
    ChooseSpacing();
    StartLayout();
}

void CContinuousTabMenuLayout::AnimateUpdateSegments() {
    for (const Ref<IContinuousTabSegment>& segment : segments) {
        segment->AnimateUpdateSegment();
    }
    StartLayout();
}

void CContinuousTabMenuLayout::UpdateAndCull() {
    if (isActive) {
        AnimateUpdateSegments();
    }
}

void CContinuousTabMenuLayout::ChooseSpacing() {
    widerSpacing = segmentSpacing;
    PlaceSegments();
    int gaps = 0;
    for (const Ref<IContinuousTabSegment>& segment : segments) {
        if (!segment->IsValid()) {
            continue;
        }
        for (const float start : segment->TileStarts()) {
            const float room = gaps > 0 ? RoomBefore(segment->HorizontalPosition() + start) : 0;
            if (room > 0) {
                widerSpacing += room / static_cast<float>(gaps);
                return;
            }
        }
        ++gaps;
    }
}

float CContinuousTabMenuLayout::RoomBefore(float tileStart) const {
    constexpr float Sliver = 30;
    constexpr float Shadow = 8;
    const float inView = ViewportWidth() - tileStart;
    return inView > -Shadow && inView < Sliver ? inView + Shadow : 0;
}

void CContinuousTabMenuLayout::StartLayout() {
    StopRoutine(layoutRoutine);
    if (PlaceSegments() && Object().IsActiveInHierarchy()) {
        layoutRoutine = StartRoutine(AnimateLayout());
    }
}

Routine CContinuousTabMenuLayout::AnimateLayout() {
    do {
        co_await WaitFrame();
    } while (PlaceSegments());
}

bool CContinuousTabMenuLayout::PlaceSegments() {
    const float offset = ScrollRange() * scrollRect->NormalizedPosition().x;
    const int watched = GetCurrentSegment();
    const float watchedPosition = SegmentAt(watched).HorizontalPosition();
    bool isAnimating = false;
    float position = segmentSpacing;
    for (const Ref<IContinuousTabSegment>& segment : segments) {
        if (segment->IsValid()) {
            segment->Place(position);
            position += segment->GetWidth() + widerSpacing;
            isAnimating = isAnimating || segment->SizeAnimationInProgress();
        }
    }
    scrollRect->Content()->SetWidth(position - widerSpacing + segmentSpacing);
    if (const float moved = SegmentAt(watched).HorizontalPosition() - watchedPosition; offset > 0 && moved != 0) {
        FollowSegment(watched, offset + moved);
    }
    return isAnimating;
}

void CContinuousTabMenuLayout::FollowSegment(int index, float offset) {
    if (!isActive || scrollTween.IsActive() || ScrollRange() <= 0) {
        return;
    }
    const float position = std::clamp(offset / ScrollRange(), 0.0f, 1.0f);
    soughtSegment = index;
    soughtPosition = position;
    SetScrollPosition(position);
}

void CContinuousTabMenuLayout::CullSegments(bool justOpened) {
    if (!isActive) {
        return;
    }
    const float offset = ScrollRange() * scrollRect->NormalizedPosition().x;
    const float windowStart = offset - CScreen::SafeArea().x;
    const float windowEnd = offset + GetRectTransform().Width() + CScreen::SafeAreaRight();

    bool hasChanged = false;
    for (const Ref<IContinuousTabSegment>& segment : segments) {
        const float left = segment->HorizontalPosition();
        const bool isInside = windowStart < left + segment->GetWidth() && left < windowEnd;
        if (isInside && segment->IsValid() && !Contains(visibleSegments, segment)) {
            segment->SetVisible();
            visibleSegments.push_back(segment);
            hasChanged = true;
        } else if (!isInside && RemoveFirst(visibleSegments, segment)) {
            segment->SetInvisible();
            hasChanged = true;
        }
        if (Contains(visibleSegments, segment)) {
            segment->CullItems(scrollRect->Viewport());
        }
    }
    if (hasChanged && Object().IsActiveInHierarchy()) {
        StartRoutine(UpdateInNextFrame(justOpened));
    }
}

Routine CContinuousTabMenuLayout::UpdateInNextFrame(bool justOpened) {
    co_await WaitFrame();
    if (justOpened) {
        UpdateSegments();
    } else {
        UpdateAndCull();
    }
}

void CContinuousTabMenuLayout::LockManualScroll() {
    scrollRect->SetEnabled(false);
}

void CContinuousTabMenuLayout::UnlockManualScroll() {
    scrollRect->SetEnabled(true);
}

void CContinuousTabMenuLayout::ScrollToSegment(int index, bool skipAnimation, Action<> onComplete,
                                               std::optional<float> positionInSegment) {
    if (Object().IsActiveInHierarchy()) {
        StartRoutine(Scroll(index, skipAnimation, std::move(onComplete), positionInSegment));
    }
}

Routine CContinuousTabMenuLayout::Scroll(int index, bool skipAnimation, Action<> onComplete,
                                         std::optional<float> positionInSegment) {
    constexpr float Seconds = 0.5f;
    co_await WaitFrame();

    const float width = SegmentAt(index).GetWidth();
    const float shift = positionInSegment ? width * *positionInSegment - 2 * segmentSpacing
                                          : -3 * segmentSpacing - std::max(ViewportWidth() / 2 - width, 0.0f);
    const float offset = SegmentAt(index).HorizontalPosition() + shift;
    const float target = ScrollRange() > 0 ? std::clamp(offset / ScrollRange(), 0.0f, 1.0f) : 0;

    soughtSegment = index;
    soughtPosition = target;
    scrollTween.Kill();
    scrollRect->StopMovement();
    // The tab lights up as the strip moves, but it may stand there already.
    OnMove().Invoke(scrollRect->NormalizedPosition());
    if (skipAnimation) {
        SetScrollPosition(target);
        co_return;
    }
    scrollTween = tweens::Value(*this, scrollRect->NormalizedPosition().x, target, Seconds,
                                Bind(this, &CContinuousTabMenuLayout::SetScrollPosition))
                      .SetEase(Ease::Linear)
                      .OnComplete(onComplete);
}

void CContinuousTabMenuLayout::SetScrollPosition(float position) {
    scrollRect->SetNormalizedPosition(AxisX, position);
    if (!scrollRect->IsEnabled()) {
        OnMove().Invoke(scrollRect->NormalizedPosition());
    }
}

int CContinuousTabMenuLayout::GetCurrentSegment() const {
    constexpr float Tolerance = 0.001f;
    const float position = scrollRect->NormalizedPosition().x;
    if (soughtPosition && std::abs(position - *soughtPosition) < Tolerance) {
        return soughtSegment;
    }
    const float focus =
        std::lerp(0.25f, 0.75f, std::clamp(position, 0.0f, 1.0f)) * ViewportWidth() + ScrollRange() * position;
    int current = 0;
    for (int index = 1; index < CountOf(segments); ++index) {
        if (!SegmentAt(index).IsValid()) {
            continue;
        }
        if (focus < SegmentAt(index).HorizontalPosition() && SegmentAt(current).IsValid()) {
            break;
        }
        current = index;
    }
    return current;
}

float CContinuousTabMenuLayout::ViewportWidth() const {
    return scrollRect->Viewport().Width();
}

float CContinuousTabMenuLayout::ScrollRange() const {
    return std::max(scrollRect->Content()->Width() - ViewportWidth(), 0.0f);
}

Signal<Vec2>& CContinuousTabMenuLayout::OnMove() const {
    return scrollRect->OnValueChanged;
}

} // namespace tramvik
