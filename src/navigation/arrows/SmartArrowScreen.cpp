#include "navigation/arrows/SmartArrowScreen.h"

#include "engine/math/Math.h"

#include <algorithm>

namespace tramvik {

namespace {

/// How much of the way from `start` over `step` lies before the rectangle; 1 when it is not met.
float ShareBefore(const Rect& rect, Vec2 start, Vec2 step) {
    const Vec2 toMin = (rect.Min() - start) / step;
    const Vec2 toMax = (rect.Max() - start) / step;
    const Vec2 entries = glm::min(toMin, toMax);
    const Vec2 exits = glm::max(toMin, toMax);
    const float entry = std::max(entries.x, entries.y);
    return entry >= 0 && entry <= std::min(exits.x, exits.y) ? std::min(entry, 1.0f) : 1;
}

} // namespace

bool SSmartArrowScreen::Shows(Vec3 point) const {
    constexpr float SideMargin = 25;
    constexpr float VisibleHeight = 0.92f;
    const auto covers = [&](const Rect& rect) { return rect.Contains(point); };
    return point.z > 0 && point.x > SideMargin && point.x < size.x - SideMargin && point.y > 0 &&
           point.y < size.y * VisibleHeight && std::ranges::none_of(blockedRects, covers);
}

Vec2 SSmartArrowScreen::DirectionTo(Vec3 point) const {
    const Vec2 way = Vec2(point) - size / 2.f;
    return CMath::Approx0(glm::length(way)) ? Vec2(0, -1) : glm::normalize(point.z < 0 ? -way : way);
}

Vec2 SSmartArrowScreen::GetPointOnBounds(Vec3 point, float margin) const {
    const Vec2 middle = size / 2.f;
    const Vec2 direction = DirectionTo(point);
    const Vec2 room = (middle - margin) / glm::max(glm::abs(direction), Vec2(1e-5f));
    const Vec2 way = direction * std::min(room.x, room.y);
    float share = 1;
    for (const Rect& rect : blockedRects) {
        share = std::min(share, ShareBefore(rect.Expanded(margin), middle, way));
    }
    return middle + way * share;
}

Vec2 SSmartArrowScreen::ClearOfNames(Vec2 place, float radius) const {
    const auto isFree = [&](Vec2 spot) {
        return std::ranges::none_of(blockedRects,
                                    [&](const Rect& rect) { return rect.Expanded(radius).Contains(spot); });
    };
    for (const Rect& name : names) {
        const Rect area = name.Expanded(radius);
        if (area.Contains(place)) {
            const Vec2 above(place.x, area.YMax());
            const Vec2 below(place.x, area.y);
            const bool isAboveNearer = above.y - place.y < place.y - below.y;
            place = isFree(above) && (isAboveNearer || !isFree(below)) ? above : below;
        }
    }
    return place;
}

} // namespace tramvik
