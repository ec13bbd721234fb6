#pragma once

#include "platform/canvas/layout/LayoutGroup.h"

namespace tramvik {

/// Children one after another. Each gets what it asks for: less, down to its minimum, when room is short, and more only
/// if it is flexible.
class LinearLayout : public LayoutGroup {
public:
    Axis Direction() const { return direction; }
    float Spacing() const { return spacing; }
    void SetSpacing(float value) { Change(spacing, value); }

    LayoutSize Measure(Axis axis) override;
    void Arrange(Axis axis) override;

protected:
    LinearLayout(Axis along, float gap, Vec2 gatherAt) : LayoutGroup(gatherAt), direction(along), spacing(gap) {}

private:
    void ArrangeAlong(Axis axis);
    void ArrangeAcross(Axis axis);

    Axis direction;
    float spacing;
};

/// A row, from the left.
class HorizontalLayout final : public LinearLayout {
public:
    explicit HorizontalLayout(float gap = 0, Vec2 gatherAt = anchor::Left) : LinearLayout(AxisX, gap, gatherAt) {}
};

/// A column, from the top.
class VerticalLayout final : public LinearLayout {
public:
    explicit VerticalLayout(float gap = 0, Vec2 gatherAt = anchor::Top) : LinearLayout(AxisY, gap, gatherAt) {}
};

} // namespace tramvik
