#pragma once

namespace tramvik {

/// Eases a share from 0 to 1 in and out; half way, it is a half.
constexpr float Interpolation(float p) {
    return p * p / (2 * (p * p - p) + 1);
}

} // namespace tramvik
