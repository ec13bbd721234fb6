/*
 * Holds a rectangle as corner and size, and derives its other edges and its tests from these.
 * Sizes may be zero or negative, which counts as empty.
 */
#pragma once

#include "platform/base/Vector.h"

namespace tramvik {

/// An axis-aligned rectangle; `x` and `y` are its lowest corner.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    static Rect FromMinMax(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    float XMax() const { return x + width; }
    float YMax() const { return y + height; }
    Vec2 Min() const { return {x, y}; }
    Vec2 Max() const { return {XMax(), YMax()}; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    bool IsEmpty() const { return width <= 0 || height <= 0; }

    /// The low edges are inside, the high edges are not.
    bool Contains(Vec2 point) const { return point.x >= x && point.x < XMax() && point.y >= y && point.y < YMax(); }
    // Rectangles that merely touch share no area, so they do not overlap.
    bool Overlaps(const Rect& other) const { return !Intersection(other).IsEmpty(); }
    // The upper corner is held at or above the lower one, so the disjoint spans 0 to 2 and 5 to 6
    // give width 0 at 5.
    Rect Intersection(const Rect& other) const {
        const Vec2 min = glm::max(Min(), other.Min());
        return FromMinMax(min, glm::max(min, glm::min(Max(), other.Max())));
    }
    Rect Expanded(float margin) const { return {x - margin, y - margin, width + 2 * margin, height + 2 * margin}; }

    bool operator==(const Rect&) const = default;
};

} // namespace tramvik
