#pragma once

#include "platform/base/Color.h"

#include <initializer_list>
#include <vector>

namespace tramvik {

/// A colour that changes along 0 to 1. It holds its end colours beyond its stops, and is white when it has none.
class Gradient {
public:
    struct Stop {
        float time = 0;
        Color color;
    };

    Gradient() = default;
    Gradient(Color only) : stops{{0, only}} {}
    Gradient(Color from, Color to) : stops{{0, from}, {1, to}} {}
    /// In rising order of time.
    Gradient(std::initializer_list<Stop> orderedStops) : stops(orderedStops) {}

    /// White that appears until `fadeInEnd` and fades away from `fadeOutStart` on.
    static Gradient Fade(float fadeInEnd, float fadeOutStart);

    Color Evaluate(float time) const;

private:
    std::vector<Stop> stops;
};

} // namespace tramvik
