/*
 * Finds the two stops around a time and blends their colours in proportion.
 */
#include "platform/particles/Gradient.h"

#include <algorithm>

namespace tramvik {

Gradient Gradient::Fade(float fadeInEnd, float fadeOutStart) {
    const Color hidden = Color::White.WithAlpha(0);
    return {{0, hidden}, {fadeInEnd, Color::White}, {fadeOutStart, Color::White}, {1, hidden}};
}

Color Gradient::Evaluate(float time) const {
    if (stops.empty()) {
        return Color::White;
    }
    // The next stop is strictly later than `time`, so the division below is not by zero. With
    // Fade(0.2, 0.8), time 0.9 lies halfway between the last two stops and gives half alpha.
    const auto next = std::ranges::upper_bound(stops, time, {}, &Stop::time);
    if (next == stops.begin()) {
        return next->color;
    }
    const Stop& previous = *(next - 1);
    if (next == stops.end()) {
        return previous.color;
    }
    return Color::Lerp(previous.color, next->color, (time - previous.time) / (next->time - previous.time));
}

} // namespace tramvik
