#pragma once

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/ScrollRect.h"

namespace tramvik {

/// The part of a scroll view's content that is in sight, in the content's own space.
inline Rect GetViewContentBounds(const ScrollRect& scrollView) {
    return scrollView.GetRectTransform().RectIn(*scrollView.Content());
}

/// Whether the element's middle is in sight, so that an arrow at it does not hang beside the list.
inline bool IsInSight(const ScrollRect& scrollView, const RectTransform& element) {
    const RectTransform& viewport = scrollView.Viewport();
    return viewport.LocalRect().Contains(element.RectIn(viewport).Center());
}

} // namespace tramvik
