#include "ui/guidance/ArrowPlace.h"

#include <algorithm>

namespace tramvik {

SArrowPlace FindArrowPlace(const Rect& target, Vec2 screenSize, Vec2 captionSize, std::span<const Rect> neighbours) {
    constexpr float ArrowReach = 140;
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
    const auto coveredArea = [&](const SSide& side) {
        constexpr float HalfArrow = 50;
        const Vec2 middle = target.Center() + arrowOffset(side);
        float area = 0;
        for (const Rect& neighbour : neighbours) {
            const Rect covered = neighbour.Intersection(Rect{middle.x, middle.y}.Expanded(HalfArrow));
            area += covered.width * covered.height;
        }
        return area;
    };
    // Without room for it on any side, the roomiest is best.
    const auto cost = [&](const SSide& side) {
        const bool hasRoom = side.spareRoom >= leastRoom;
        return std::pair(!hasRoom, hasRoom ? coveredArea(side) : -side.spareRoom);
    };
    const SSide& best = *std::ranges::min_element(sides, {}, cost);
    return {arrowOffset(best), best.arrowRotation,
            best.direction * (target.Size() / 2.f + ArrowReach + captionSize / 2.f)};
}

} // namespace tramvik
