/*
 * Composes transforms down a canvas hierarchy and finds the bounding boxes of transformed
 * rectangles.
 */
#include "platform/canvas/CanvasWalk.h"

#include "platform/scene/Geometry.h"
#include "platform/scene/Transform.h"

namespace tramvik {

Mat4 ChildToRoot(const Mat4& parentToRoot, const Transform& child) {
    if (child.LocalScale() != Vec3(1) || child.LocalRotation() != Quat(1, 0, 0, 0)) {
        return parentToRoot * PoseMatrix(child.LocalPosition(), child.LocalRotation(), child.LocalScale());
    }
    // Without scale or rotation only the translation column changes, which saves a full matrix
    // product.
    Mat4 moved = parentToRoot;
    moved[3] = parentToRoot * Vec4(child.LocalPosition(), 1);
    return moved;
}

Rect BoxInRoot(const Mat4& toRoot, const Rect& local) {
    const Vec2 centre(toRoot * Vec4(local.Center(), 0, 1));
    // Absolute values keep the reach positive: 4 by 2 after a quarter turn reaches (1, 2), a box
    // of 2 by 4.
    const Vec2 reach = (glm::abs(Vec2(toRoot[0])) * local.width + glm::abs(Vec2(toRoot[1])) * local.height) / 2.f;
    return Rect::FromMinMax(centre - reach, centre + reach);
}

} // namespace tramvik
