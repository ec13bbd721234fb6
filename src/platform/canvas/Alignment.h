#pragma once

#include "platform/base/Rect.h"

#include <cstdint>

namespace tramvik {

/// Converts to the index of a vector's component.
enum Axis : std::uint8_t { AxisX, AxisY };

/// Points of a rectangle, as anchors, pivots and alignments take them.
namespace anchor {
inline constexpr Vec2 BottomLeft{0, 0};
inline constexpr Vec2 Bottom{0.5f, 0};
inline constexpr Vec2 BottomRight{1, 0};
inline constexpr Vec2 Left{0, 0.5f};
inline constexpr Vec2 Center{0.5f, 0.5f};
inline constexpr Vec2 Right{1, 0.5f};
inline constexpr Vec2 TopLeft{0, 1};
inline constexpr Vec2 Top{0.5f, 1};
inline constexpr Vec2 TopRight{1, 1};
} // namespace anchor

/// Space kept free inside the edges of a rectangle; negative reaches outside.
struct Padding {
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    static constexpr Padding All(float size) { return {size, size, size, size}; }
    static constexpr Padding Symmetric(float sides, float ends) { return {sides, sides, ends, ends}; }

    /// Left or top: where layout begins.
    float Start(Axis axis) const { return axis == AxisX ? left : top; }
    float Total(Axis axis) const { return axis == AxisX ? left + right : top + bottom; }
    Rect Inside(const Rect& outer) const {
        return {outer.x + left, outer.y + bottom, outer.width - left - right, outer.height - top - bottom};
    }

    bool operator==(const Padding&) const = default;
};

/// What something asks of a layout along one axis.
struct LayoutSize {
    float min = 0;
    float preferred = 0;
    /// Its share of the room that is left once everything has its preferred size.
    float flexible = 0;
};

} // namespace tramvik
