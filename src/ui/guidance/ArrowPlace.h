#pragma once

#include "platform/base/Enum.h"
#include "platform/base/Rect.h"

#include <span>

namespace tramvik {

/// Where an arrow and its caption stand, from the middle of their target.
struct SArrowPlace {
    Vec2 arrow{0};
    /// An arrow that is not turned points down.
    float rotation = 0;
    Vec2 caption{0};
};

/// On the side of the target that has room for both, and where the arrow covers the least of the neighbours. The
/// rectangles are measured from the middle of the screen. An arrow alone has no caption size.
SArrowPlace FindArrowPlace(const Rect& target, Vec2 screenSize, Vec2 captionSize, std::span<const Rect> neighbours);

/// Where an arrow points.
TRAMVIK_ENUM(EArrowDirection, int, None = 0, Down = 1, DownLeft = 2, Left = 3, UpLeft = 4, Up = 5, UpRight = 6, Right = 7, DownRight = 8)

/// From the target's middle to the tip of an arrow at its edge, when it has bounced that far out. It is less where the
/// screen would cut off the tail.
float HintArrowDistance(const Rect& target, EArrowDirection direction, float leastDistance, float bounced,
                        const Rect& screen);

} // namespace tramvik
