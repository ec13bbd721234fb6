/*
 * Builds a strip of segments that scrolls sideways, and translates between scroll positions and
 * places in the strip. LeftEdgeOf measures a place from the left end of the content, and
 * ScrollRange is the distance that a normalised position from 0 to 1 covers. GetCurrentSegment and
 * ScrollTo both combine the two.
 */
#include "menus/shop/ContinuousTabMenuLayout.h"

#include "art/kit/Kit.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

constexpr float SegmentSpacing = 56;

} // namespace

CContinuousTabMenuLayout& CContinuousTabMenuLayout::Build(GameObject& root) {
    auto& layout = root.Add<CContinuousTabMenuLayout>();
    layout.scrollRect = kit::ScrollList(kit::Node(root).Column(0), "Strip", AxisX, SegmentSpacing).view;
    return layout;
}

kit::Node CContinuousTabMenuLayout::AddSegment(std::string name) {
    const auto segment = kit::Node(scrollRect->Content()->Object()).Row(std::move(name), theme::Gap);
    segments.emplace_back(segment.GetRectTransform());
    return segment;
}

// Climbs from the rectangle to the content and adds up the left offset within each parent. At
// position 10 with width 100, in a parent 300 wide and both pivots at 0.5, a step adds 10 - 50 +
// 150 = 110. The rectangle must lie inside the content, or the climb never meets its end.
float CContinuousTabMenuLayout::LeftEdgeOf(const RectTransform& rect) const {
    float left = 0;
    for (const RectTransform* inner = &rect; inner != scrollRect->Content(); inner = inner->ParentRect()) {
        const RectTransform& outer = *inner->ParentRect();
        left += inner->LocalPosition().x - inner->Pivot().x * inner->Width() + outer.Pivot().x * outer.Width();
    }
    return left;
}

float CContinuousTabMenuLayout::ScrollRange() const {
    // At least 1, so that ScrollTo can divide by it when the whole strip fits in the view.
    return std::max(scrollRect->Content()->Width() - scrollRect->Viewport().Width(), 1.0f);
}

int CContinuousTabMenuLayout::GetCurrentSegment() const {
    const float position = std::clamp(scrollRect->NormalizedPosition().x, 0.0f, 1.0f);
    // For a view of 1000 and a range of 2000, the focus moves from 250 through 1500 to 2750 as the
    // position goes from 0 to 1.
    const float focus = std::lerp(0.25f, 0.75f, position) * scrollRect->Viewport().Width() + ScrollRange() * position;
    int current = -1;
    for (size_t i = 0; i < segments.size(); ++i) {
        // The first active segment is taken wherever it lies, so -1 means that none is active.
        // After it, the last one starting at or before the focus wins.
        if (segments[i]->Object().IsActiveInHierarchy() && (current < 0 || LeftEdgeOf(*segments[i]) <= focus)) {
            current = static_cast<int>(i);
        }
    }
    return current;
}

void CContinuousTabMenuLayout::ScrollTo(GameObject& target) {
    if (!target.IsActiveInHierarchy()) {
        return;
    }
    scrollTween.Kill();
    // Leftover momentum would otherwise pull against the tween.
    scrollRect->StopMovement();
    // The goal is read at every step, because tiles may come and go meanwhile.
    const auto step = [this, rect = &RectOf(target), from = scrollRect->NormalizedPosition().x](float share) {
        // Clamped because a target near the end of the strip cannot reach the left edge of the
        // view.
        const float goal = std::clamp((LeftEdgeOf(*rect) - theme::GapSmall) / ScrollRange(), 0.0f, 1.0f);
        scrollRect->SetNormalizedPosition(AxisX, std::lerp(from, goal, share));
    };
    scrollTween = tweens::Value(*this, 0.0f, 1.0f, 0.5f, Bind(this, step)).SetEase(Ease::Linear);
}

void CContinuousTabMenuLayout::LockManualScroll() {
    scrollRect->SetEnabled(false);
}

void CContinuousTabMenuLayout::UnlockManualScroll() {
    scrollRect->SetEnabled(true);
}

} // namespace tramvik
