#include "platform/canvas/controls/Scrollbar.h"

#include "platform/canvas/controls/ScrollRect.h"

#include <algorithm>

namespace tramvik {

void Scrollbar::Follow(ScrollRect& scrolled, Axis axis, RectTransform& handleRect) {
    view = scrolled;
    direction = axis;
    handle = handleRect.Stretch();
    view->OnValueChanged.AddListener(Bind(this, &Scrollbar::PlaceHandle));
    PlaceHandle();
}

void Scrollbar::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    if (!view || !handle) {
        return;
    }
    const bool onHandle = handle->ContainsScreenPoint(event.position);
    grabShare = onHandle ? ShareAt(event.position) - handle->AnchorMin()[direction] : HandleShare() / 2;
    OnDrag(event);
}

void Scrollbar::OnPotentialDrag(PointerEvent& event) {
    event.useDragThreshold = false;
    // Whatever moves the view by itself lets go of it, as under a finger.
    PointerEvent hold = event;
    for (IDragHandler* handler : view ? view->Object().FindAll<IDragHandler>() : std::vector<IDragHandler*>()) {
        handler->OnPotentialDrag(hold);
    }
}

void Scrollbar::OnDrag(PointerEvent& event) {
    if (AcceptsInput() && view && HandleShare() < 1) {
        const float position = (ShareAt(event.position) - grabShare) / (1 - HandleShare());
        view->SetNormalizedPosition(direction, std::clamp(position, 0.f, 1.f));
    }
}

void Scrollbar::OnEnable() {
    Selectable::OnEnable();
    PlaceHandle();
}

void Scrollbar::PlaceHandle() {
    if (!view || !handle) {
        return;
    }
    const float share = HandleShare();
    Vec2 min = anchor::BottomLeft;
    Vec2 max = anchor::TopRight;
    min[direction] = std::clamp(view->NormalizedPosition()[direction], 0.f, 1.f) * (1 - share);
    max[direction] = min[direction] + share;
    handle->SetAnchors(min, max);
    // What is short of its view by a margin looks as if it fitted.
    constexpr float AllButAll = 0.985f;
    handle->Object().SetActive(share < AllButAll);
}

float Scrollbar::HandleShare() const {
    constexpr float SmallestHandle = 0.1f;
    return std::clamp(view->VisibleShare(direction), SmallestHandle, 1.f);
}

float Scrollbar::ShareAt(Vec2 screenPoint) const {
    const Rect track = GetRectTransform().LocalRect();
    const Vec2 point = GetRectTransform().ScreenToLocal(screenPoint).value_or(track.Center());
    return (point - track.Min())[direction] / track.Size()[direction];
}

} // namespace tramvik
