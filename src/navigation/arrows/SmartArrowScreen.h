#pragma once

#include "platform/base/Rect.h"

#include <vector>

namespace tramvik {

/// Where on the screen an arrow may point from. Points are canvas units from the screen's lower left corner; their z is
/// the distance from the camera, and negative behind it.
struct SSmartArrowScreen {
    /// In view, and behind none of the panels and bubbles.
    bool Shows(Vec3 point) const;
    /// Towards the point, as far from the middle as the edge and the panels let an arrow go that needs `margin` all
    /// round.
    Vec2 GetPointOnBounds(Vec3 point, float margin) const;
    /// `place`, or the nearest to it at which an arrow to the target neither covers nor points at another's name, lies
    /// under no bubble, and covers no mark if such a place is near. Its tip is `reach` from its middle.
    Vec2 ClearOfNames(Vec2 place, Vec2 target, float radius, float reach) const;
    /// The way from the middle of the screen to the point; the mirrored way when it lies behind the camera.
    Vec2 DirectionTo(Vec3 point) const;

    Vec2 size{0};
    std::vector<Rect> blockedRects;
    std::vector<Rect> names{};
    /// Small, and many: an arrow may point past them.
    std::vector<Rect> marks{};
    /// What the panels say. An arrow goes round them, and is not kept away from the edge behind.
    std::vector<Rect> bubbles{};
};

} // namespace tramvik
