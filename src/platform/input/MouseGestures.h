#pragma once

#include "platform/base/Vector.h"

#include <array>
#include <optional>

namespace tramvik {

/// Turns the wheel and right and middle drags into the positions of two fingers.
class MouseGestures {
public:
    using Fingers = std::array<Vec2, 2>;

    struct Mouse {
        Vec2 position;
        float wheel = 0;
        bool rightHeld = false;
        bool middleHeld = false;
    };

    /// Once a frame. Empty while the fingers are off the screen, as they are for a frame between two gestures.
    std::optional<Fingers> Step(const Mouse& mouse);

private:
    enum class Gesture { None, Pinch, Twist, Pan };

    void Begin(Gesture begun, Vec2 position);
    void Pinch();
    Gesture Wanted(const Mouse& mouse) const;

    Gesture gesture = Gesture::None;
    Vec2 center{0};
    float radius = 0;
    float angle = 0;
    /// Notches of the wheel that the fingers have not acted out yet.
    float pendingNotches = 0;
};

} // namespace tramvik
