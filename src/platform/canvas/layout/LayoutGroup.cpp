/*
 * Holds what concrete layout groups share: it picks the children that count, does the padding and
 * alignment arithmetic, and marks the rectangle dirty when the children change.
 */
#include "platform/canvas/layout/LayoutGroup.h"

#include "platform/canvas/layout/Layout.h"
#include "platform/canvas/layout/LayoutElement.h"

namespace tramvik {

bool LayoutGroup::TakesPart(const RectTransform& child) {
    const LayoutElement* element = IfEnabled(child.slots.layoutElement);
    return child.Object().IsActiveSelf() && !(element && element->IgnoresLayout());
}

void LayoutGroup::ForEachChild(FunctionRef<void(RectTransform&)> visit) const {
    for (int i = 0; i < Object().ChildCount(); ++i) {
        if (RectTransform* child = FindRect(Object().Child(i)); child && TakesPart(*child)) {
            visit(*child);
        }
    }
}

float LayoutGroup::AlignedInset(Axis axis, float length) const {
    // Anchors count y upwards but insets run down from the top, hence the flip. With 80 inside a
    // padding of 10, a block of 40 aligned at x 0.5 begins at 10 + 40 * 0.5 = 30.
    return padding.Start(axis) + (InnerLength(axis) - length) * (axis == AxisX ? alignment.x : 1 - alignment.y);
}

float LayoutGroup::InnerLength(Axis axis) const {
    return GetRectTransform().Size()[axis] - padding.Total(axis);
}

void LayoutGroup::MarkDirty() {
    Layout::MarkDirty(GetRectTransform());
}

void LayoutGroup::OnChildrenChanged() {
    if (IsEnabled()) {
        MarkDirty();
    }
}

} // namespace tramvik
