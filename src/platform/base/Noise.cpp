/*
 * Blends the slopes of the four lattice points around a position. Slopes depend only on the
 * lattice coordinates, so neighbouring cells agree along their shared edge.
 */
#include "platform/base/Noise.h"

#include "platform/base/Numeric.h"

#include <array>
#include <cmath>

namespace tramvik {
namespace {

/// The slope at a lattice point, applied to an offset from it.
float LatticeSlope(std::uint32_t column, std::uint32_t row, float dx, float dy) {
    constexpr float d = 0.70710678f;
    constexpr std::array<std::array<float, 2>, 8> directions{
        {{1, 0}, {d, d}, {0, 1}, {-d, d}, {-1, 0}, {-d, -d}, {0, -1}, {d, -d}}};
    std::uint32_t hash = column * 0x9E3779B1 ^ row * 0x85EBCA77;
    hash = (hash ^ hash >> 15) * 0xC2B2AE3D;
    // The top three bits pick one of the eight directions.
    const auto& direction = directions[hash >> 29];
    return direction[0] * dx + direction[1] * dy;
}

// Rises from 0 to 1 with zero first and second derivatives at both ends, which hides the cell
// borders.
float NoiseFade(float t) {
    return t * t * t * (t * (t * 6 - 15) + 10);
}

} // namespace

float PerlinNoise(float x, float y) {
    const auto column = static_cast<std::uint32_t>(ToInt(std::floor(x)));
    const auto row = static_cast<std::uint32_t>(ToInt(std::floor(y)));
    const float dx = x - std::floor(x);
    const float dy = y - std::floor(y);
    const float low =
        std::lerp(LatticeSlope(column, row, dx, dy), LatticeSlope(column + 1, row, dx - 1, dy), NoiseFade(dx));
    const float high = std::lerp(LatticeSlope(column, row + 1, dx, dy - 1),
                                 LatticeSlope(column + 1, row + 1, dx - 1, dy - 1), NoiseFade(dx));
    // Unit slopes reach at most about 0.7071 either way, and 0.7071 * 0.7071 gives the half range
    // of 0.5.
    constexpr float toUnitRange = 0.70710678f;
    return 0.5f + toUnitRange * std::lerp(low, high, NoiseFade(dy));
}

} // namespace tramvik
