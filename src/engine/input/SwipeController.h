#pragma once

#include "engine/events/Event.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

#include <optional>

namespace tramvik {

/// Turns a single finger that travels far enough into a swipe.
class CSwipeController final : public Component {
public:
    void ProcessInput();

    /// The start and the end, in pixels.
    CEvent<Vec2, Vec2> OnSwipe;
    float swipeDistanceThreshold = 200;

private:
    void Update() override { ProcessInput(); }

    /// Empty when the start of the touch was not seen.
    std::optional<Vec2> startPos;
};

} // namespace tramvik
