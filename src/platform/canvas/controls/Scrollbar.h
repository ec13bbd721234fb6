#pragma once

#include "platform/canvas/controls/Selectable.h"

namespace tramvik {

class ScrollRect;

/// A track whose handle shows, and sets, where a scroll view stands. The handle is hidden while everything fits.
class Scrollbar final : public Selectable, public IDragHandler {
public:
    /// The handle is a child of this object.
    void Follow(ScrollRect& scrolled, Axis axis, RectTransform& handleRect);

    void OnPointerDown(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

private:
    void OnEnable() override;

    void PlaceHandle();
    float HandleShare() const;
    float ShareAt(Vec2 screenPoint) const;

    Ref<ScrollRect> view;
    Ref<RectTransform> handle;
    Axis direction = AxisY;
    /// From the handle's low end to where it is held, as a share of the track.
    float grabShare = 0;
};

} // namespace tramvik
