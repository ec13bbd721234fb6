#pragma once

#include <array>
#include <cstdint>

namespace tramvik {

/// Knuth's subtractive generator. The same seed gives the same draws as on the server.
class Random {
public:
    /// Seeded from `SharedRandom`.
    Random();
    explicit Random(int seed);

    /// In [0, 2^31 - 1).
    int Next();
    /// In [0, max); 0 when `max` is 0. Throws when `max` is negative.
    int Next(int max);
    /// In [min, max); `min` when the two are equal. Throws when `max` is below `min`.
    int Next(int min, int max);
    /// In [0, 1).
    double NextDouble();

private:
    double NextDoubleForLargeRange();

    std::array<int, 56> state{};
    int inext = 0;
    int inextp = 21;
};

/// The one source of unseeded randomness, safe on any thread. Tests seed it. Not for keys or tokens.
class SharedRandom {
public:
    static void Seed(std::uint64_t seed);

    static std::uint64_t Bits();
    /// In [min, max); `min` when the two are equal. With `max` below `min`, in (max, min].
    static int Range(int min, int max);
    /// In [min, max].
    static float Range(float min, float max);
    /// In [0, 1].
    static float Value();
};

} // namespace tramvik
