#pragma once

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

} // namespace tramvik
