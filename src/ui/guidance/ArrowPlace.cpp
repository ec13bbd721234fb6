#include "ui/guidance/ArrowPlace.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace tramvik {

namespace {

constexpr float HintArrowLength = 116;
constexpr float HintArrowHalfShaft = 21;

/// From the tip of an arrow to its tail.
Vec2 WayOfTail(EArrowDirection direction) {
    const float angle = glm::radians(45.f * static_cast<float>(ToUnderlying(direction) - 1));
    return {std::sin(angle), std::cos(angle)};
}

float DistanceToEdge(const Rect& target, EArrowDirection direction) {
    constexpr float Overlap = 10;
    const Vec2 share = glm::max(glm::abs(WayOfTail(direction)), Vec2(0.001f));
    const Vec2 toEdge = target.Size() / 2.f / share;
    return std::max(0.f, std::min(toEdge.x, toEdge.y) - Overlap);
}

float RoomOnScreen(const Rect& target, EArrowDirection direction, const Rect& screen) {
    const Vec2 middle = target.Center();
    const Vec2 way = WayOfTail(direction);
    float room = std::numeric_limits<float>::max();
    for (const int axis : {0, 1}) {
        const float share = std::abs(way[axis]);
        if (share > 0.01f) {
            const float toEdge = way[axis] > 0 ? screen.Max()[axis] - middle[axis] : middle[axis] - screen.Min()[axis];
            room = std::min(room, (toEdge - HintArrowHalfShaft * std::abs(way[1 - axis])) / share);
        }
    }
    return room - HintArrowLength;
}

float AreaUnderSquare(Vec2 middle, float halfSize, std::span<const Rect> neighbours) {
    float area = 0;
    for (const Rect& neighbour : neighbours) {
        const Rect covered = neighbour.Intersection(Rect{middle.x, middle.y}.Expanded(halfSize));
        area += covered.width * covered.height;
    }
    return area;
}

} // namespace

SArrowPlace FindArrowPlace(const Rect& target, Vec2 screenSize, Vec2 captionSize, std::span<const Rect> neighbours) {
    constexpr float ArrowReach = 140;
    constexpr float HalfArrow = 58;
    const Vec2 spare = screenSize / 2.f - ArrowReach - captionSize;
    struct SSide {
        Vec2 direction;
        float arrowRotation;
        float spareRoom;
    };
    const SSide sides[] = {
        {{0, 1}, 0, spare.y - target.YMax()},
        {{0, -1}, 180, spare.y + target.y},
        {{-1, 0}, 90, spare.x + target.x},
        {{1, 0}, -90, spare.x - target.XMax()},
    };
    // Where room is short, an arrow alone may touch its target.
    const float leastRoom = captionSize == Vec2(0) ? -32.f : 0.f;
    const auto arrowOffset = [&](const SSide& side) {
        return side.direction * ((target.Size() + ArrowReach) / 2.f + std::clamp(side.spareRoom, leastRoom, 0.f));
    };
    const auto coveredArea = [&](Vec2 offset) {
        return AreaUnderSquare(target.Center() + offset, HalfArrow, neighbours);
    };
    // Without room for it on any side, the roomiest is best.
    const auto cost = [&](const SSide& side) {
        const bool hasRoom = side.spareRoom >= leastRoom;
        return std::pair(!hasRoom, hasRoom ? coveredArea(arrowOffset(side)) : -side.spareRoom);
    };
    const SSide& best = *std::ranges::min_element(sides, {}, cost);
    // Along the edge of a wide target it steps aside, if it then covers nothing at all.
    const Vec2 alongEdge = glm::max(target.Size() / 2.f - HalfArrow, Vec2(0)) * (Vec2(1) - glm::abs(best.direction));
    Vec2 arrow = arrowOffset(best);
    for (const float share : {0.f, -0.5f, 0.5f, -1.f, 1.f}) {
        const Vec2 aside = arrowOffset(best) + alongEdge * share;
        if (coveredArea(aside) == 0) {
            arrow = aside;
            break;
        }
    }
    return {arrow, best.arrowRotation, best.direction * (target.Size() / 2.f + ArrowReach + captionSize / 2.f)};
}

float HintArrowDistance(const Rect& target, EArrowDirection direction, float leastDistance, float bounced,
                        const Rect& screen) {
    return std::min(std::max(leastDistance, DistanceToEdge(target, direction)),
                    RoomOnScreen(target, direction, screen) - bounced);
}

} // namespace tramvik
