/*
 * Stacks chosen children: Include collects them, Measure takes their largest wishes plus padding,
 * and Arrange then gives each its own size and place along the axis.
 */
#include "art/kit/StackLayout.h"

#include "platform/canvas/layout/Layout.h"
#include "platform/scene/GameObject.h"

namespace tramvik::kit {

void StackLayout::Include(RectTransform& child) {
    // References to children that are gone are cleared out here; until then Stacks skips them.
    std::erase(children, nullptr);
    children.emplace_back(child);
    MarkDirty();
}

LayoutSize StackLayout::Measure(Axis axis) {
    LayoutSize largest;
    for (const Ref<RectTransform>& child : children) {
        if (Stacks(child)) {
            const LayoutSize wish = Layout::Measure(*child, axis);
            largest = {std::max(largest.min, wish.min), std::max(largest.preferred, wish.preferred),
                       std::max(largest.flexible, wish.flexible)};
        }
    }
    largest.min += GetPadding().Total(axis);
    largest.preferred += GetPadding().Total(axis);
    return largest;
}

void StackLayout::Arrange(Axis axis) {
    const float room = InnerLength(axis);
    for (const Ref<RectTransform>& child : children) {
        if (Stacks(child)) {
            const LayoutSize wish = Layout::Measure(*child, axis);
            // With a room of 300, a child that prefers 400 gets 300, as does any flexible one, but
            // a minimum of 350 wins and sticks out.
            const float size = std::max(wish.min, wish.flexible > 0 ? room : std::min(room, wish.preferred));
            child->DrivePlace(axis, AlignedInset(axis, size), size);
        }
    }
}

bool StackLayout::Stacks(const Ref<RectTransform>& child) const {
    return child && child->Object().Parent() == &Object() && TakesPart(*child);
}

} // namespace tramvik::kit
