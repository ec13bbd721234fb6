#pragma once

#include <cstdint>

namespace tramvik {

/// The chance in the grid of one safe. The cells that the server stores rely on the exact order of the draws.
class CSafeGridRandom {
public:
    void SetSeed(std::uint32_t seed) { state = Step(seed); }
    std::uint32_t State() const { return state; }
    /// From a seed of 0, every draw gives 0 for ever.
    bool IsStuck() const { return state == 0; }

    /// In [0, count); 0 when `count` is 0.
    int Range(std::uint64_t count) { return static_cast<int>((Draw() * count) >> 32); }
    bool Bit() { return Draw() % 2 == 1; }

private:
    static constexpr std::uint32_t Step(std::uint32_t x) {
        x ^= x << 13;
        x ^= x >> 17;
        return x ^ (x << 5);
    }

    /// The state before it moves on.
    std::uint64_t Draw() {
        const std::uint64_t drawn = state;
        state = Step(state);
        return drawn;
    }

    std::uint32_t state = 0;
};

} // namespace tramvik
