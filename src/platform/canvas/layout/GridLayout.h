#pragma once

#include "platform/base/Enum.h"
#include "platform/canvas/layout/LayoutGroup.h"

namespace tramvik {

TRAMVIK_ENUM(GridConstraint, int, Flexible = 0, FixedColumnCount = 1, FixedRowCount = 2)

/// Children in cells of one size, from the top left.
class GridLayout final : public LayoutGroup {
public:
    explicit GridLayout(Vec2 cell = {100, 100}, Vec2 gaps = {0, 0})
        : LayoutGroup(anchor::TopLeft), cellSize(cell), spacing(gaps) {}

    Vec2 CellSize() const { return cellSize; }
    Vec2 Spacing() const { return spacing; }
    void SetSpacing(Vec2 value) { Change(spacing, value); }
    /// `AxisX` fills row by row, `AxisY` column by column.
    void SetStartAxis(Axis value) { Change(startAxis, value); }

    GridConstraint Constraint() const { return constraint; }
    int ConstraintCount() const { return constraintCount; }
    void SetConstraint(GridConstraint value, int count = 1);

    LayoutSize Measure(Axis axis) override;
    void Arrange(Axis axis) override;

private:
    int CountChildren() const;
    int CellsThatFit(Axis axis) const;
    /// The columns and rows in use.
    Int2 Dimensions() const;
    float LengthOf(int cells, Axis axis) const;

    Vec2 cellSize;
    Vec2 spacing;
    Axis startAxis = AxisX;
    GridConstraint constraint = GridConstraint::Flexible;
    int constraintCount = 1;
};

} // namespace tramvik
