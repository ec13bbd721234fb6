#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"

namespace tramvik {

enum class ScrollMovement : std::uint8_t {
    Unrestricted,
    /// May be pulled past its ends, and springs back.
    Elastic,
    Clamped,
};

/// Moves a content rectangle inside a viewport by dragging, flinging and the wheel. Put a `RectMask` on the viewport,
/// and a graphic under the gaps of the content so that they can be grabbed. A tap on content that is passing by, flung
/// or moved by code, presses nothing in it.
class ScrollRect : public UiComponent, public IDragHandler, public IScrollHandler {
public:
    RectTransform* Content() const { return content.Get(); }
    void SetContent(RectTransform& rect) { content = rect; }
    /// This object's rectangle unless another is set.
    RectTransform& Viewport() const { return viewport ? *viewport : GetRectTransform(); }
    void SetViewport(RectTransform& rect) { viewport = rect; }

    /// 0 to 1 from the left and from the bottom: a list starts at y = 1. Content that fits reads as at its start.
    /// Setting it first carries out pending layout.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void SetNormalizedPosition(Axis axis, float position);
    /// The share of the content that is in view.
    float VisibleShare(Axis axis) const;

    /// Canvas units a second.
    Vec2 Velocity() const { return velocity; }
    void StopMovement() { velocity = Vec2(0); }
    bool IsDragging() const { return draggingPointer.has_value(); }

    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;

    bool horizontal = true;
    bool vertical = true;
    ScrollMovement movement = ScrollMovement::Elastic;
    /// Seconds to spring back.
    float elasticity = 0.1f;
    bool inertia = true;
    /// The share of the velocity that is left after a second.
    float decelerationRate = 0.135f;
    /// Canvas units for a notch of the wheel.
    float scrollSensitivity = 120;

    /// With the normalised position, late in every frame in which the content moved or either size changed.
    Signal<Vec2> OnValueChanged;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void LateUpdate() override;

    bool Scrolls(Axis axis) const { return axis == AxisX ? horizontal : vertical; }
    /// In the viewport's space, and grown to at least its size.
    Rect ContentArea() const;
    /// What would bring the content back within its ends after moving by `step`.
    Vec2 Correction(Vec2 step = Vec2(0)) const;
    void MoveContent(Vec2 step);
    void Coast(float seconds);
    void ReportChange();

    Ref<RectTransform> content;
    Ref<RectTransform> viewport;
    Vec2 velocity{0};
    /// How fast the content has moved in the last frame, whatever moved it.
    float pace = 0;
    std::optional<int> draggingPointer;
    Vec2 dragStartPointer{0};
    Vec2 dragStartContent{0};
    Vec2 previousPosition{0};
    Vec2 previousContentSize{0};
    Vec2 previousViewSize{0};
};

} // namespace tramvik
