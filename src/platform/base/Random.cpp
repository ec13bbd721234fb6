/*
 * Draws random numbers from two sources. A `Random` keeps 55 numbers, fills them from its seed and
 * makes a draw by subtracting one from another, so results depend on the order of calls.
 * `SharedRandom` mixes one process-wide atomic counter, and seeds a `Random` made without a seed.
 */
#include "platform/base/Random.h"

#include "platform/base/Exception.h"
#include "platform/base/Numeric.h"

#include <atomic>
#include <limits>
#include <random>

namespace tramvik {
namespace {

constexpr int RandomModulus = std::numeric_limits<int>::max();
constexpr int RandomSeedBase = 161'803'398;

int SubtractModulo(int a, int b) {
    const int difference = WrapSub(a, b);
    return difference < 0 ? difference + RandomModulus : difference;
}

std::atomic<std::uint64_t>& SharedRandomState() {
    static std::atomic<std::uint64_t> state = std::uint64_t{std::random_device()()} << 32 | std::random_device()();
    return state;
}

} // namespace

Random::Random() : Random(static_cast<int>(SharedRandom::Bits() >> 33)) {}

Random::Random(int seed) {
    // The absolute value of the lowest int does not fit an int, so the modulus is used. Seeds 5
    // and -5 give the same draws.
    const int magnitude = seed == std::numeric_limits<int>::min() ? RandomModulus : std::abs(seed);
    int previous = RandomSeedBase - magnitude;
    int current = 1;
    state[55] = previous;
    for (int i = 1; i < 55; ++i) {
        // 21 and 55 share no factor, so this visits slots 1 to 54 once each: 21, 42, 8 and so on.
        // Slot 0 stays unused.
        const int slot = 21 * i % 55;
        state[slot] = current;
        current = SubtractModulo(previous, current);
        previous = state[slot];
    }
    for (int pass = 0; pass < 4; ++pass) {
        for (int i = 1; i <= 55; ++i) {
            state[i] = SubtractModulo(state[i], state[1 + (i + 30) % 55]);
        }
    }
}

int Random::Next() {
    inext = inext % 55 + 1;
    inextp = inextp % 55 + 1;
    int sample = WrapSub(state[inext], state[inextp]);
    // The result must stay below the modulus, or `NextDouble` could return 1.
    if (sample == RandomModulus) {
        --sample;
    }
    if (sample < 0) {
        sample += RandomModulus;
    }
    return state[inext] = sample;
}

int Random::Next(int max) {
    return Next(0, max);
}

int Random::Next(int min, int max) {
    if (max < min) {
        throw Exception("A random range ends before it begins");
    }
    // The span can exceed an int. A wide one costs two draws, others one, even when it is zero.
    const std::int64_t range = std::int64_t{max} - min;
    const double sample = range <= RandomModulus ? NextDouble() : NextDoubleForLargeRange();
    return WrapToInt(min + ToLong(sample * static_cast<double>(range)));
}

double Random::NextDouble() {
    return Next() * (1.0 / RandomModulus);
}

double Random::NextDoubleForLargeRange() {
    const double magnitude = Next();
    // The second draw gives only the sign. Adding the offset makes the sum 0 or more, at most 2 *
    // RandomModulus - 2.
    const double sample = Next() % 2 == 0 ? -magnitude : magnitude;
    return (sample + (RandomModulus - 1)) / (2.0 * RandomModulus - 1);
}

void SharedRandom::Seed(std::uint64_t seed) {
    SharedRandomState() = seed;
}

std::uint64_t SharedRandom::Bits() {
    // SplitMix64: its state is a plain counter, so threads need no lock.
    std::uint64_t bits = SharedRandomState() += 0x9E3779B97F4A7C15;
    bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
    return bits ^ bits >> 31;
}

int SharedRandom::Range(int min, int max) {
    // Range(5, 2) has a range of -3: a remainder of 0 to 2 is subtracted, giving 5, 4 or 3.
    const std::int64_t range = std::int64_t{max} - min;
    return range == 0
               ? min
               : WrapToInt(min + static_cast<std::int64_t>(Bits() >> 1) % std::abs(range) * (range < 0 ? -1 : 1));
}

float SharedRandom::Range(float min, float max) {
    return min + (max - min) * Value();
}

float SharedRandom::Value() {
    constexpr std::uint64_t largest = (1 << 24) - 1;
    return static_cast<float>(Bits() & largest) / static_cast<float>(largest);
}

} // namespace tramvik
