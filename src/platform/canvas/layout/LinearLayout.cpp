/*
 * Sums the children's wishes along the direction and takes the largest across it, then hands each
 * child a place and a size. Arranging measures the children again, once for the totals and once
 * per child, so both passes must see the same wishes. Padding is part of the measured total but
 * not of the child sizes.
 */
#include "platform/canvas/layout/LinearLayout.h"

#include "platform/canvas/layout/Layout.h"

#include <algorithm>

namespace tramvik {

LayoutSize LinearLayout::Measure(Axis axis) {
    LayoutSize total;
    float gap = 0;
    ForEachChild([&](RectTransform& child) {
        const LayoutSize size = Layout::Measure(child, axis);
        if (axis == direction) {
            total = {total.min + gap + size.min, total.preferred + gap + size.preferred,
                     total.flexible + size.flexible};
            // Set only after the first child, so three children get two gaps.
            gap = spacing;
        } else {
            total = {std::max(total.min, size.min), std::max(total.preferred, size.preferred),
                     std::max(total.flexible, size.flexible)};
        }
    });
    total.min += GetPadding().Total(axis);
    total.preferred += GetPadding().Total(axis);
    return total;
}

void LinearLayout::Arrange(Axis axis) {
    if (axis == direction) {
        ArrangeAlong(axis);
    } else {
        ArrangeAcross(axis);
    }
}

void LinearLayout::ArrangeAlong(Axis axis) {
    const LayoutSize total = Measure(axis);
    const float length = GetRectTransform().Size()[axis];
    const float squeezable = total.preferred - total.min;
    // The share of the way from minimum to preferred that every child gets. A minimum of 100 and a
    // preferred size of 200 in a length of 150 give 0.5. With nothing to squeeze it is 1, which
    // avoids dividing by zero.
    const float fullness = squeezable > 0 ? std::clamp((length - total.min) / squeezable, 0.f, 1.f) : 1;
    const float surplus = total.flexible > 0 ? std::max(0.f, length - total.preferred) : 0;
    // Padding comes off because `AlignedInset` adds it back.
    const float used = total.min + squeezable * fullness + surplus - GetPadding().Total(axis);
    // Children that overflow start at the first edge, where a scroll view expects them.
    const float start = std::max(AlignedInset(axis, used), GetPadding().Start(axis));

    float offset = 0;
    ForEachChild([&](RectTransform& child) {
        const LayoutSize wish = Layout::Measure(child, axis);
        const float extra = surplus > 0 ? surplus * wish.flexible / total.flexible : 0;
        const float size = wish.min + (wish.preferred - wish.min) * fullness + extra;
        child.DrivePlace(axis, start + offset, size);
        offset += size + spacing;
    });
}

void LinearLayout::ArrangeAcross(Axis axis) {
    const float room = InnerLength(axis);
    ForEachChild([&](RectTransform& child) {
        const LayoutSize wish = Layout::Measure(child, axis);
        // The minimum wins over the room, so a child may stick out rather than shrink below it.
        const float size = std::max(wish.min, wish.flexible > 0 ? room : std::min(room, wish.preferred));
        child.DrivePlace(axis, AlignedInset(axis, size), size);
    });
}

} // namespace tramvik
