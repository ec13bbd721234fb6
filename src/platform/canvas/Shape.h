#pragma once

#include "platform/base/Color.h"
#include "platform/base/Rect.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

struct UiQuad;

/// The rounding of a box. A radius is cut down to half of the box's shorter side.
struct Corners {
    /// Makes a pill or a circle.
    static constexpr float Round = 1e6f;

    constexpr Corners(float all = 0) : bottomLeft(all), topLeft(all), topRight(all), bottomRight(all) {}
    constexpr Corners(float bottomLeft, float topLeft, float topRight, float bottomRight)
        : bottomLeft(bottomLeft), topLeft(topLeft), topRight(topRight), bottomRight(bottomRight) {}

    static constexpr Corners Top(float radius) { return {0, radius, radius, 0}; }
    static constexpr Corners Bottom(float radius) { return {radius, 0, 0, radius}; }

    /// In the order of the members, as they fit a box of this size.
    Vec4 FittedTo(Vec2 size) const;
    bool operator==(const Corners&) const = default;

    float bottomLeft;
    float topLeft;
    float topRight;
    float bottomRight;
};

/// A rounded box that the shader draws, crisp at any size. An image's colour multiplies all but the shadow.
struct Shape {
    Corners corners{};
    /// The fill runs from `top` to `bottom`.
    Color top{};
    Color bottom{};
    /// The width over which the fill's edge fades, for glows.
    float softness = 0;

    /// Inside the edge.
    float borderWidth = 0;
    Color borderColor{};
    /// The strip along the bottom that makes a button look thick; the face is that much lower.
    float lipHeight = 0;
    Color lipColor{};
    Color shadowColor = Color::Clear;
    Vec2 shadowOffset{0};
    float shadowBlur = 0;

    bool operator==(const Shape&) const = default;
};

/// A sprite that every image draws as this shape, for code that swaps sprites.
SpritePtr MakeSprite(const Shape& shape, Vec2 nativeSize = {100, 100});

/// A quad for `UiShading::Shape`, a little larger than `box` to make room for the edge. A `ring` of 0 is solid.
UiQuad RoundedBoxQuad(const Rect& box, const Corners& corners, Color bottom, Color top, float softness = 0,
                      float ring = 0);

} // namespace tramvik
