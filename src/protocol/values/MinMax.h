#pragma once

#include "engine/math/ThreadSafeRandom.h"
#include "platform/base/Format.h"

namespace tramvik {

/// The integers from `min` up to but not including `max`; just `min` when the two are equal.
struct SMinMax {
    int min = 0;
    int max = 0;

    constexpr SMinMax() = default;
    constexpr explicit SMinMax(int value) : min(value), max(value) {}
    constexpr SMinMax(int min, int max) : min(min), max(max) {}

    /// A new random value at each call.
    int Value() const { return CThreadSafeRandom::Next(min, max); }
    constexpr int ValueMax() const { return min == max ? min : max - 1; }
    constexpr bool Contains(int value) const { return min <= value && value < max; }

    std::string ToString() const { return Format("{0}-{1}", min, max); }
    bool operator==(const SMinMax&) const = default;
};

} // namespace tramvik
