#include "platform/canvas/Shape.h"

#include "platform/canvas/UiMesh.h"
#include "platform/render/Sprite.h"

#include <algorithm>

namespace tramvik {

Vec4 Corners::FittedTo(Vec2 size) const {
    const float largest = std::max(0.f, std::min(size.x, size.y) / 2);
    return glm::clamp(Vec4(bottomLeft, topLeft, topRight, bottomRight), 0.f, largest);
}

SpritePtr MakeSprite(const Shape& shape, Vec2 nativeSize) {
    auto sprite = std::make_shared<Sprite>();
    sprite->rect = {0, 0, nativeSize.x, nativeSize.y};
    sprite->shape = std::make_shared<const Shape>(shape);
    return sprite;
}

UiQuad RoundedBoxQuad(const Rect& box, const Corners& corners, Color bottom, Color top, float softness, float ring) {
    // Half a pixel of smoothing must fit even when a pixel is three canvas units wide.
    constexpr float EdgeRoom = 1.5f;
    const Rect outer = box.Expanded(EdgeRoom + softness / 2);
    const Rect fromCentre{-outer.width / 2, -outer.height / 2, outer.width, outer.height};
    return {outer, fromCentre, bottom, top, Vec4(box.Size() / 2.f, softness, ring), corners.FittedTo(box.Size())};
}

} // namespace tramvik
