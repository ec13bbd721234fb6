#include "platform/canvas/layout/GridLayout.h"

#include "platform/base/Numeric.h"

#include <algorithm>

namespace tramvik {

void GridLayout::SetConstraint(GridConstraint value, int count) {
    Change(constraint, value);
    Change(constraintCount, std::max(1, count));
}

LayoutSize GridLayout::Measure(Axis axis) {
    const float padded = GetPadding().Total(axis);
    if (constraint == GridConstraint::Flexible && axis == startAxis) {
        const int count = CountChildren();
        return {padded + LengthOf(std::min(count, 1), axis), padded + LengthOf(count, axis)};
    }
    const float length = padded + LengthOf(Dimensions()[axis], axis);
    return {length, length};
}

void GridLayout::Arrange(Axis axis) {
    const Int2 cells = Dimensions();
    const float start = AlignedInset(axis, LengthOf(cells[axis], axis));
    const int perLine = cells[startAxis];
    int index = 0;
    ForEachChild([&](RectTransform& child) {
        const int cell = axis == startAxis ? index % perLine : index / perLine;
        child.DrivePlace(axis, start + static_cast<float>(cell) * (cellSize[axis] + spacing[axis]), cellSize[axis]);
        ++index;
    });
}

int GridLayout::CountChildren() const {
    int count = 0;
    ForEachChild([&count](RectTransform&) { ++count; });
    return count;
}

int GridLayout::CellsThatFit(Axis axis) const {
    constexpr float RoundingSlack = 0.001f;
    return std::max(1, ToInt((InnerLength(axis) + spacing[axis] + RoundingSlack) / (cellSize[axis] + spacing[axis])));
}

Int2 GridLayout::Dimensions() const {
    const int count = CountChildren();
    if (count == 0) {
        return {0, 0};
    }
    const bool flexible = constraint == GridConstraint::Flexible;
    const Axis limited = flexible ? startAxis : constraint == GridConstraint::FixedColumnCount ? AxisX : AxisY;
    Int2 cells;
    cells[limited] = std::min(count, flexible ? CellsThatFit(limited) : constraintCount);
    cells[1 - limited] = (count + cells[limited] - 1) / cells[limited];
    return cells;
}

float GridLayout::LengthOf(int cells, Axis axis) const {
    return cells > 0 ? static_cast<float>(cells) * (cellSize[axis] + spacing[axis]) - spacing[axis] : 0;
}

} // namespace tramvik
