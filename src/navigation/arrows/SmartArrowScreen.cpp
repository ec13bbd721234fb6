#include "navigation/arrows/SmartArrowScreen.h"

#include "engine/math/Math.h"
#include "platform/base/FunctionRef.h"

#include <algorithm>
#include <limits>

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

/// A square of `extent` to each side. What only touches covers nothing.
bool Covers(Vec2 middle, float extent, const Rect& area) {
    return area.Overlaps(Rect{middle.x, middle.y}.Expanded(extent - 0.5f));
}

/// Whichever of the spots lies nearest to `place` and suits, or `place` if none does.
Vec2 NearestTo(Vec2 place, const std::vector<Vec2>& spots, FunctionRef<bool(Vec2)> suits) {
    Vec2 nearest = place;
    float distance = std::numeric_limits<float>::max();
    for (const Vec2& spot : spots) {
        if (glm::distance(spot, place) < distance && suits(spot)) {
            nearest = spot;
            distance = glm::distance(spot, place);
        }
    }
    return nearest;
}

/// An arrow to a target, as it would look with its disc at one spot or another.
class CArrowOnTrial {
public:
    CArrowOnTrial(const SSmartArrowScreen& room, Vec2 aim, float discRadius, float tipDistance)
        : screen(room), target(aim), radius(discRadius), reach(tipDistance) {}

    /// Whether it covers another's name or a bubble, or seems to mean that name.
    bool IsMisleading(Vec2 spot) const {
        return std::ranges::any_of(screen.bubbles, [&](const Rect& bubble) { return CoversAt(spot, bubble); }) ||
               std::ranges::any_of(screen.names, [&](const Rect& name) {
                   return !name.Contains(target) && (CoversAt(spot, name) || PointsAt(spot, name));
               });
    }

    bool CoversMark(Vec2 spot) const {
        return std::ranges::any_of(screen.marks, [&](const Rect& mark) { return CoversAt(spot, mark); });
    }

    /// The nearest free spot, and one between the marks unless that is far away.
    Vec2 NearestFree(Vec2 place) const {
        /// Beyond this, an arrow among many marks would hop about while the map moves under it.
        constexpr float Farthest = 200;
        const std::vector<Vec2> spots = SpotsAround(place, Farthest);
        const Vec2 betweenMarks = NearestTo(place, spots, [&](Vec2 spot) {
            return glm::distance(spot, place) < Farthest && !CoversMark(spot) && IsFree(spot);
        });
        if (betweenMarks != place || !IsMisleading(place)) {
            return betweenMarks;
        }
        return NearestTo(place, spots, [&](Vec2 spot) { return IsFree(spot); });
    }

private:
    /// Wherever it would pass by a name, a bubble, or a mark that is near.
    std::vector<Vec2> SpotsAround(Vec2 place, float nearby) const {
        std::vector<float> columns{place.x};
        std::vector<float> rows{place.y};
        const auto passBy = [&](const Rect& area, float distance) {
            const Rect around = area.Expanded(distance);
            columns.insert(columns.end(), {around.x, around.XMax()});
            rows.insert(rows.end(), {around.YMax(), around.y});
        };
        for (const auto* areas : {&screen.names, &screen.bubbles}) {
            for (const Rect& area : *areas) {
                // Its disc needs that much room, and its head more.
                passBy(area, radius);
                passBy(area, reach);
            }
        }
        for (const Rect& mark : screen.marks) {
            if (mark.Expanded(radius).Overlaps(Rect{place.x, place.y}.Expanded(nearby))) {
                passBy(mark, radius);
            }
        }
        std::vector<Vec2> spots;
        for (const float x : columns) {
            for (const float y : rows) {
                spots.emplace_back(x, y);
            }
        }
        return spots;
    }

    Vec2 TowardsTarget(Vec2 spot, float distance) const {
        return (target - spot) * (distance / std::max(glm::distance(target, spot), 1.f));
    }

    bool CoversAt(Vec2 spot, const Rect& area) const {
        const Vec2 head = spot + TowardsTarget(spot, (radius + reach) / 2);
        return Covers(spot, radius, area) || Covers(head, (reach - radius) / 2, area);
    }

    bool PointsAt(Vec2 spot, const Rect& name) const {
        /// As far ahead as an arrow seems to mean what it points at.
        constexpr float Sight = 260;
        // Over the words of a tag there is only a portrait, and air beside it.
        const Rect words{name.x + name.width * 0.1f, name.y, name.width * 0.8f, name.height * 0.55f};
        return ShareBefore(words, spot, TowardsTarget(spot, std::min(Sight, glm::distance(target, spot)))) < 1;
    }

    bool IsFree(Vec2 spot) const { return IsWholeOnScreen(spot) && !IsMisleading(spot); }

    bool IsWholeOnScreen(Vec2 spot) const {
        const Rect edges = Rect{0, 0, screen.size.x, screen.size.y}.Expanded(0.5f);
        return edges.Expanded(-radius).Contains(spot) && edges.Contains(spot + TowardsTarget(spot, reach)) &&
               std::ranges::none_of(screen.blockedRects,
                                    [&](const Rect& panel) { return Covers(spot, radius, panel); });
    }

    const SSmartArrowScreen& screen;
    Vec2 target;
    float radius;
    float reach;
};

} // namespace

bool SSmartArrowScreen::Shows(Vec3 point) const {
    constexpr float SideMargin = 25;
    constexpr float VisibleHeight = 0.92f;
    const auto covers = [&](const Rect& rect) { return rect.Contains(point); };
    return point.z > 0 && point.x > SideMargin && point.x < size.x - SideMargin && point.y > 0 &&
           point.y < size.y * VisibleHeight && std::ranges::none_of(blockedRects, covers) &&
           std::ranges::none_of(bubbles, covers);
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
    const CArrowOnTrial arrow(*this, target, radius, reach);
    return arrow.IsMisleading(place) || arrow.CoversMark(place) ? arrow.NearestFree(place) : place;
}

} // namespace tramvik
