#pragma once

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"

namespace tramvik {

/// The part of a scroll view's content that is in sight, in the content's own space.
inline Rect GetViewContentBounds(const ScrollRect& scrollView) {
    return scrollView.GetRectTransform().RectIn(*scrollView.Content());
}

} // namespace tramvik
