/*
 * Compares nodes by their world rectangles and caps a node's width at that of its root canvas.
 */
#include "engine/widgets/RectTransformUtils.h"

#include "engine/math/Math.h"
#include "platform/canvas/Canvas.h"

#include <algorithm>

namespace tramvik {

Rect CRectTransformUtils::GetWorldRect(const RectTransform& rectTransform) {
    const std::array<Vec3, 4> corners = rectTransform.WorldCorners();
    // Two opposite corners describe the rectangle only while the node is not rotated.
    return Rect::FromMinMax(corners[0], corners[2]);
}

bool CRectTransformUtils::RectContainsAnother(const RectTransform& rct, const RectTransform& another) {
    const auto isAtMost = [](Vec2 a, Vec2 b) {
        // Rounding absorbs small differences: an inner edge at 9.998 still fits an outer one at
        // 10.001.
        return glm::all(glm::lessThanEqual(CMath::Round(a, 2), CMath::Round(b, 2)));
    };
    const Rect outer = GetWorldRect(rct);
    const Rect inner = GetWorldRect(another);
    return isAtMost(outer.Min(), inner.Min()) && isAtMost(inner.Max(), outer.Max());
}

void CUiHorizontalLayoutFitter::Start() {
    if (const Canvas* canvas = GetRectTransform().RootCanvas()) {
        GetRectTransform().SetWidth(std::min(preferredWidth, canvas->GetRectTransform().Width()));
    }
}

} // namespace tramvik
