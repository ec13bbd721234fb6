#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// The world rectangles of upright nodes.
class CRectTransformUtils {
public:
    static Rect GetWorldRect(const RectTransform& rectTransform);
    /// To two decimals.
    static bool RectContainsAnother(const RectTransform& rct, const RectTransform& another);
};

/// Gives its node a width when it starts, but no more than the root canvas has.
class CUiHorizontalLayoutFitter final : public UiComponent {
public:
    float preferredWidth = 1700;

private:
    void Start() override;
};

} // namespace tramvik
