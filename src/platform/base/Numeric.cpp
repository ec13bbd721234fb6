/*
 * Converts doubles to integers without undefined casts, and rounds ties to even under the default
 * floating-point rounding mode.
 */
#include "platform/base/Numeric.h"

#include <cmath>
#include <limits>

namespace tramvik {
namespace {

template <class Integer> Integer Saturate(double value) {
    using Limits = std::numeric_limits<Integer>;
    if (std::isnan(value)) {
        return 0;
    }
    if (value <= static_cast<double>(Limits::min())) {
        return Limits::min();
    }
    // The 64-bit maximum becomes 2^63 as a double, one too many to cast, so equality must saturate
    // too.
    return value >= static_cast<double>(Limits::max()) ? Limits::max() : static_cast<Integer>(value);
}

} // namespace

int ToInt(double value) {
    return Saturate<int>(value);
}

std::int64_t ToLong(double value) {
    return Saturate<std::int64_t>(value);
}

double RoundHalfEven(double value, int decimals) {
    const double scale = std::pow(10.0, decimals);
    // 0.125 to 2 decimals scales to 12.5, rounds to 12 and gives 0.12.
    return std::nearbyint(value * scale) / scale;
}

float RoundHalfEven(float value, int decimals) {
    return static_cast<float>(RoundHalfEven(static_cast<double>(value), decimals));
}

int RoundHalfEvenToInt(double value) {
    return ToInt(std::nearbyint(value));
}

} // namespace tramvik
