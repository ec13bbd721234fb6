#include "platform/canvas/layout/LayoutElement.h"

#include "platform/canvas/layout/Layout.h"

#include <algorithm>

namespace tramvik {

LayoutElement& LayoutElement::SetFixed(Axis axis, float size) {
    return SetMin(axis, size).SetPreferred(axis, size).SetFlexible(axis, 0);
}

LayoutElement& LayoutElement::SetIgnoreLayout(bool ignore) {
    if (ignoreLayout != ignore) {
        ignoreLayout = ignore;
        MarkDirtyWithParent();
    }
    return *this;
}

LayoutSize LayoutElement::Adjust(LayoutSize content, Axis axis) const {
    const LayoutSize& wish = wishes[axis];
    if (wish.preferred >= 0) {
        content.preferred = wish.preferred;
        content.min = std::min(content.min, wish.preferred);
    }
    if (wish.min >= 0) {
        content.min = wish.min;
        content.preferred = std::max(content.preferred, wish.min);
    }
    if (wish.flexible >= 0) {
        content.flexible = wish.flexible;
    }
    return content;
}

LayoutElement& LayoutElement::Change(float& property, float value) {
    if (property != value) {
        property = value;
        Layout::MarkDirty(GetRectTransform());
    }
    return *this;
}

void LayoutElement::MarkDirtyWithParent() {
    Layout::MarkDirty(GetRectTransform());
    if (RectTransform* parent = GetRectTransform().ParentRect()) {
        Layout::MarkDirty(*parent);
    }
}

} // namespace tramvik
