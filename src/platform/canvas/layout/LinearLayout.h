#pragma once

#include "platform/canvas/layout/LayoutGroup.h"

namespace tramvik {

/// How a row or a column sizes its children along one axis.
enum class ChildSize : std::uint8_t {
    /// What they ask for: less, down to their minimum, when room is short, and more only if they are flexible.
    Preferred,
    /// As if all were flexible.
    Expand,
    /// Left as it is.
    Keep,
};

/// Children one after another.
class LinearLayout : public LayoutGroup {
public:
    Axis Direction() const { return direction; }
    float Spacing() const { return spacing; }
    void SetSpacing(float value) { Change(spacing, value); }
    void SetChildSize(Axis axis, ChildSize value) { Change(childSizes[axis], value); }
    /// The last child comes first.
    void SetReversed(bool value) { Change(reversed, value); }

    LayoutSize Measure(Axis axis) override;
    void Arrange(Axis axis) override;

protected:
    LinearLayout(Axis along, float gap, Vec2 gatherAt) : LayoutGroup(gatherAt), direction(along), spacing(gap) {}

private:
    LayoutSize MeasureChild(const RectTransform& child, Axis axis) const;
    void ArrangeAlong(Axis axis);
    void ArrangeAcross(Axis axis);

    Axis direction;
    float spacing;
    ChildSize childSizes[2] = {ChildSize::Preferred, ChildSize::Preferred};
    bool reversed = false;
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
