/*
 * Keeps a segment's place and width in its rect alone, so the strip and the segment can't disagree
 * about them. Scroll requests go the other way, up to the parent layout. They pass the sibling
 * index as the segment index, so the children have to stand in the order of the layout's list.
 */
#include "menus/shop/strip/ContinuousTabSegment.h"

#include "menus/shop/strip/ContinuousTabMenuLayout.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

namespace {

void AddTileStarts(const RectTransform& row, float rowStart, std::vector<float>& starts) {
    for (const GameObject* child : row.Object().Children()) {
        const auto* tile = FindRect(*child);
        if (!tile || !child->IsActiveSelf()) {
            continue;
        }
        // Measures from the row's left edge, wherever the pivots are. In a row from -200 to 200, a
        // tile at -150 that reaches from -50 to 50 starts at 0 - 150 - 50 + 200 = 0.
        const float start = rowStart + tile->LocalPosition().x + tile->LocalRect().x - row.LocalRect().x;
        if (child->Name() == "Tiles") {
            AddTileStarts(*tile, start, starts);
        } else {
            starts.push_back(start);
        }
    }
}

} // namespace

float CContinuousTabSegmentBase::HorizontalPosition() const {
    return GetRectTransform().AnchoredPosition().x;
}

float CContinuousTabSegmentBase::GetWidth() const {
    return GetRectTransform().Width();
}

std::vector<float> CContinuousTabSegmentBase::TileStarts() const {
    std::vector<float> starts;
    AddTileStarts(GetRectTransform(), 0, starts);
    return starts;
}

void CContinuousTabSegmentBase::Place(float position) {
    GetRectTransform().SetAnchoredPosition({position, GetRectTransform().AnchoredPosition().y});
}

void CContinuousTabSegmentBase::SetWidth(float width, bool animate) {
    constexpr float Seconds = 1;
    // A tween still running would go on writing its own width over the new one.
    sizeTween.Kill();
    if (animate && width != GetWidth()) {
        sizeTween = tweens::SizeX(GetRectTransform(), width, Seconds);
    } else {
        GetRectTransform().SetWidth(width);
    }
}

CContinuousTabMenuLayout& CContinuousTabSegmentBase::ParentLayout() const {
    return *Ref(Object().FindInParents<CContinuousTabMenuLayout>(Inactive::Include));
}

void CContinuousTabSegmentBase::ScrollHere(std::optional<float> position, Action<> onComplete) const {
    ParentLayout().ScrollToSegment(Object().SiblingIndex(), false, std::move(onComplete), position);
}

} // namespace tramvik
