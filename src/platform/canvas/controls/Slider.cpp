#include "platform/canvas/controls/Slider.h"

#include "platform/canvas/Image.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

void Slider::SetDirection(Axis axis) {
    direction = axis;
    ShowValue();
}

void Slider::SetFill(RectTransform* rect) {
    fill = rect;
    ShowValue();
}

void Slider::SetHandle(RectTransform* rect) {
    handle = rect;
    ShowValue();
}

void Slider::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    grabOffset = 0;
    if (handle && handle->ContainsScreenPoint(event.position)) {
        grabOffset = handle->ScreenToLocal(event.position).value_or(Vec2(0))[direction];
    } else {
        OnDrag(event);
    }
}

void Slider::OnPotentialDrag(PointerEvent& event) {
    event.useDragThreshold = false;
}

void Slider::OnDrag(PointerEvent& event) {
    const RectTransform& track = Track();
    const std::optional<Vec2> point = track.ScreenToLocal(event.position);
    if (AcceptsInput() && point && track.Size()[direction] > 0) {
        SetValue(((*point - track.LocalRect().Min())[direction] - grabOffset) / track.Size()[direction]);
    }
}

void Slider::Change(float wanted, bool notify) {
    wanted = std::isnan(wanted) ? 0 : std::clamp(wanted, 0.0f, 1.0f);
    if (wanted == value) {
        return;
    }
    value = wanted;
    ShowValue();
    if (notify) {
        OnValueChanged.Invoke(value);
    }
}

void Slider::ShowValue() {
    if (fill) {
        auto* image = dynamic_cast<Image*>(fill->slots.graphic.Get());
        if (image && image->Type() == ImageType::Filled) {
            image->SetFillAmount(value);
        } else {
            Vec2 end = anchor::TopRight;
            end[direction] = value;
            fill->SetAnchors(anchor::BottomLeft, end);
        }
    }
    if (handle) {
        Vec2 min = handle->AnchorMin();
        Vec2 max = handle->AnchorMax();
        min[direction] = max[direction] = value;
        handle->SetAnchors(min, max);
    }
    OnShown.Invoke(value);
}

RectTransform& Slider::Track() const {
    const RectTransform* moving = handle ? handle.Get() : fill.Get();
    RectTransform* track = moving ? moving->ParentRect() : nullptr;
    return track ? *track : GetRectTransform();
}

} // namespace tramvik
