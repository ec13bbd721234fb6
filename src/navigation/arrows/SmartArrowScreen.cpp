#include "navigation/arrows/SmartArrowScreen.h"

#include "engine/math/Math.h"
#include "platform/base/FunctionRef.h"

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

/// The nearest free spot between the marks, or `place` if that is far away.
Vec2 StepAside(Vec2 place, const std::vector<Rect>& marks, float radius, FunctionRef<bool(Vec2)> isFree) {
    /// Beyond this, an arrow among many marks would hop about while the map moves under it.
    constexpr float Farthest = 200;
    std::vector<float> columns{place.x};
    std::vector<float> rows{place.y};
    for (const Rect& mark : marks) {
        const Rect around = mark.Expanded(radius);
        if (around.Overlaps(Rect{place.x, place.y}.Expanded(Farthest))) {
            columns.insert(columns.end(), {around.x, around.XMax()});
            rows.insert(rows.end(), {around.y, around.YMax()});
        }
    }
    Vec2 nearest = place;
    float distance = Farthest;
    for (const float x : columns) {
        for (const float y : rows) {
            const Vec2 spot(x, y);
            if (glm::distance(spot, place) < distance && isFree(spot)) {
                nearest = spot;
                distance = glm::distance(spot, place);
            }
        }
    }
    return nearest;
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

Vec2 SSmartArrowScreen::ClearOfNames(Vec2 place, Vec2 target, float radius, float reach) const {
    /// As far ahead as an arrow seems to mean what it points at.
    constexpr float Sight = 260;
    const auto covers = [](Vec2 spot, float extent, const Rect& area) {
        // What only touches covers nothing.
        return area.Overlaps(Rect{spot.x, spot.y}.Expanded(extent - 0.5f));
    };
    const auto towardsTarget = [target](Vec2 spot, float distance) {
        return (target - spot) * (distance / std::max(glm::distance(target, spot), 1.f));
    };
    const auto isOver = [&](Vec2 spot, const Rect& area) {
        const Vec2 head = spot + towardsTarget(spot, (radius + reach) / 2);
        return covers(spot, radius, area) || covers(head, (reach - radius) / 2, area);
    };
    const auto isAtAnothersName = [&](Vec2 spot) {
        const Vec2 ahead = towardsTarget(spot, std::min(Sight, glm::distance(target, spot)));
        return std::ranges::any_of(names, [&](const Rect& name) {
            // Over the words of a tag there is only a portrait, and air beside it.
            const Rect words{name.x + name.width * 0.1f, name.y, name.width * 0.8f, name.height * 0.55f};
            return !name.Contains(target) && (isOver(spot, name) || ShareBefore(words, spot, ahead) < 1);
        });
    };
    const auto isOverMark = [&](Vec2 spot) {
        return std::ranges::any_of(marks, [&](const Rect& mark) { return isOver(spot, mark); });
    };
    const auto isBesideScreen = [&](Vec2 spot) {
        return glm::any(glm::lessThan(spot, Vec2(radius))) || glm::any(glm::greaterThan(spot, size - radius)) ||
               std::ranges::any_of(blockedRects, [&](const Rect& panel) { return covers(spot, radius, panel); });
    };
    const auto isCutOff = [&](Vec2 spot) {
        return !Rect{0, 0, size.x, size.y}.Expanded(0.5f).Contains(spot + towardsTarget(spot, reach));
    };
    const auto isFree = [&](Vec2 spot) { return !isBesideScreen(spot) && !isCutOff(spot) && !isAtAnothersName(spot); };
    const auto nearestClearOfNames = [&] {
        std::optional<Vec2> nearest;
        for (const Rect& name : names) {
            for (const Rect& around : {name.Expanded(radius), name.Expanded(reach)}) {
                for (const Vec2& spot : {Vec2(place.x, around.YMax()), Vec2(place.x, around.y), Vec2(around.x, place.y),
                                         Vec2(around.XMax(), place.y)}) {
                    if ((!nearest || glm::distance(spot, place) < glm::distance(*nearest, place)) && isFree(spot)) {
                        nearest = spot;
                    }
                }
            }
        }
        return nearest;
    };
    const Vec2 besideNames = isAtAnothersName(place) ? nearestClearOfNames().value_or(place) : place;
    if (!isOverMark(besideNames)) {
        return besideNames;
    }
    return StepAside(besideNames, marks, radius, [&](Vec2 spot) { return !isOverMark(spot) && isFree(spot); });
}

} // namespace tramvik
