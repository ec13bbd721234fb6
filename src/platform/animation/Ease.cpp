/*
 * Computes easing from one basic shape per family, the one that starts slowly. `Eased` settles the
 * ends and the plain cases, then finds the family and variant from the enum's order and mirrors or
 * halves the shape. The two enums must therefore stay in step, with three eases to a family.
 */
#include "platform/animation/Ease.h"

#include <cmath>
#include <numbers>

namespace tramvik {
namespace {

/// In the order of `Ease`, which lists each family as in, out and in-out.
enum class EaseFamily { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Elastic, Back, Bounce };

// Four parabolas that meet at 1, where the ball touches. Between touches the value dips to 0.75,
// 0.9375 and 0.984375.
float BounceToRest(float t) {
    const auto arc = [x = t * 2.75f](float middle, float top) { return (x - middle) * (x - middle) + top; };
    if (t < 1 / 2.75f) {
        return arc(0, 0);
    }
    if (t < 2 / 2.75f) {
        return arc(1.5f, 0.75f);
    }
    return t < 2.5f / 2.75f ? arc(2.25f, 0.9375f) : arc(2.625f, 0.984375f);
}

float EaseInShape(EaseFamily family, float t, float overshoot) {
    constexpr float HalfTurn = std::numbers::pi_v<float>;
    constexpr float ElasticPeriod = 0.3f;
    switch (family) {
    case EaseFamily::Sine:
        return 1 - std::cos(t * HalfTurn / 2);
    case EaseFamily::Quad:
        return t * t;
    case EaseFamily::Cubic:
        return t * t * t;
    case EaseFamily::Quart:
        return t * t * t * t;
    case EaseFamily::Quint:
        return t * t * t * t * t;
    case EaseFamily::Expo:
        return std::exp2(10 * (t - 1));
    case EaseFamily::Circ:
        return 1 - std::sqrt(1 - t * t);
    case EaseFamily::Elastic:
        return std::exp2(10 * (t - 1)) * std::cos((t - 1) * 2 * HalfTurn / ElasticPeriod);
    case EaseFamily::Back:
        // Dips below 0 first: about -0.088 at 0.5 with the default overshoot.
        return t * t * ((overshoot + 1) * t - overshoot);
    case EaseFamily::Bounce:
        return 1 - BounceToRest(1 - t);
    }
    return t;
}

} // namespace

float Eased(Ease ease, float time, float overshoot) {
    // Settling the ends here makes them exact, as the exponential shapes do not start at 0, and
    // keeps the root in `Circ` from a negative argument.
    if (time >= 1) {
        return 1;
    }
    if (time <= 0 || ease == Ease::Step) {
        return 0;
    }
    if (ease == Ease::Linear) {
        return time;
    }
    // `InOutQuad` has index 5: 5 / 3 gives family 1, `Quad`, and the remainder 2 means in-out.
    const int index = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    const auto family = static_cast<EaseFamily>(index / 3);
    if (index % 3 == 0) {
        return EaseInShape(family, time, overshoot);
    }
    if (index % 3 == 1) {
        // The shape turned by half a turn: `OutQuad` at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
        return 1 - EaseInShape(family, 1 - time, overshoot);
    }
    // Each half covers half the distance, so it needs a stronger swing to overshoot as far.
    overshoot *= 1.525f;
    return time < 0.5f ? EaseInShape(family, 2 * time, overshoot) / 2
                       : 1 - EaseInShape(family, 2 - 2 * time, overshoot) / 2;
}

} // namespace tramvik
