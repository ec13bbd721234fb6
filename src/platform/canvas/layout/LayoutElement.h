#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Overrides what its object asks of a layout. A negative value is not set.
class LayoutElement final : public UiComponent {
public:
    LayoutElement& SetMin(Axis axis, float size) { return Change(wishes[axis].min, size); }
    LayoutElement& SetPreferred(Axis axis, float size) { return Change(wishes[axis].preferred, size); }
    LayoutElement& SetFlexible(Axis axis, float share = 1) { return Change(wishes[axis].flexible, share); }
    /// Neither shrinks nor grows.
    LayoutElement& SetFixed(Axis axis, float size);
    LayoutElement& SetFixed(Vec2 size) { return SetFixed(AxisX, size.x).SetFixed(AxisY, size.y); }
    const LayoutSize& Wish(Axis axis) const { return wishes[axis]; }

    /// The parent's group then leaves the object to its anchors.
    bool IgnoresLayout() const { return ignoreLayout; }
    LayoutElement& SetIgnoreLayout(bool ignore = true);

    /// True when the rectangle's own size has no say along the axis.
    bool ReplacesOwnSize(Axis axis) const { return wishes[axis].preferred >= 0 || wishes[axis].flexible > 0; }
    LayoutSize Adjust(LayoutSize content, Axis axis) const;

private:
    void OnAttached() override { TakeSlot(&UiSlots::layoutElement); }
    void OnEnable() override { MarkDirtyWithParent(); }
    void OnDisable() override { MarkDirtyWithParent(); }

    LayoutElement& Change(float& property, float value);
    void MarkDirtyWithParent();

    LayoutSize wishes[2] = {{-1, -1, -1}, {-1, -1, -1}};
    bool ignoreLayout = false;
};

} // namespace tramvik
