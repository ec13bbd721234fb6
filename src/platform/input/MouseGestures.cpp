#include "platform/input/MouseGestures.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

// Half the distance between the fingers, in pixels.
constexpr float StartRadius = 120;
constexpr float MinRadius = 30;
constexpr float MaxRadius = 480;

constexpr float SpreadPerNotch = 1.2f;
constexpr float PinchSharePerFrame = 0.35f;
constexpr float MinNotchesPerFrame = 0.08f;
constexpr float TwistRadiansPerPixel = 0.0025f;

} // namespace

std::optional<MouseGestures::Fingers> MouseGestures::Step(const Mouse& mouse) {
    pendingNotches = mouse.rightHeld || mouse.middleHeld ? 0 : pendingNotches + mouse.wheel;
    const Gesture wanted = Wanted(mouse);

    if (gesture == Gesture::None) {
        Begin(wanted, mouse.position);
    } else if (gesture != wanted || radius < MinRadius || radius > MaxRadius) {
        gesture = Gesture::None;
    } else if (gesture == Gesture::Pinch) {
        Pinch();
    } else if (gesture == Gesture::Twist) {
        angle = (mouse.position.x - center.x) * TwistRadiansPerPixel;
    } else {
        center = mouse.position;
    }

    if (gesture == Gesture::None) {
        return std::nullopt;
    }
    const Vec2 arm = Vec2(std::cos(angle), std::sin(angle)) * radius;
    return Fingers{center - arm, center + arm};
}

void MouseGestures::Begin(Gesture begun, Vec2 position) {
    gesture = begun;
    center = position;
    radius = StartRadius;
    angle = 0;
}

void MouseGestures::Pinch() {
    const float left = std::abs(pendingNotches);
    const float size = std::min({left, 1.0f, std::max(left * PinchSharePerFrame, MinNotchesPerFrame)});
    const float notches = std::copysign(size, pendingNotches);
    pendingNotches -= notches;
    radius *= std::pow(SpreadPerNotch, notches);
}

MouseGestures::Gesture MouseGestures::Wanted(const Mouse& mouse) const {
    if (mouse.rightHeld) {
        return Gesture::Twist;
    }
    if (mouse.middleHeld) {
        return Gesture::Pan;
    }
    return pendingNotches != 0 ? Gesture::Pinch : Gesture::None;
}

} // namespace tramvik
