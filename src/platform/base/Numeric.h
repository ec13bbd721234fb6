#pragma once

#include <concepts>
#include <cstdint>
#include <type_traits>

namespace tramvik {

constexpr float Pi = 3.14159265358979323846f;
constexpr float DegToRad = Pi / 180;
constexpr float RadToDeg = 180 / Pi;

/// Arithmetic that is meant to wrap, in the width of its first argument. A plain signed overflow is a fault.
template <std::integral T> constexpr T WrapAdd(T a, std::type_identity_t<T> b) {
    return static_cast<T>(static_cast<std::uint64_t>(a) + static_cast<std::uint64_t>(b));
}

template <std::integral T> constexpr T WrapSub(T a, std::type_identity_t<T> b) {
    return static_cast<T>(static_cast<std::uint64_t>(a) - static_cast<std::uint64_t>(b));
}

template <std::integral T> constexpr T WrapMul(T a, std::type_identity_t<T> b) {
    return static_cast<T>(static_cast<std::uint64_t>(a) * static_cast<std::uint64_t>(b));
}

/// The low 32 bits.
constexpr int WrapToInt(std::int64_t value) {
    return static_cast<int>(value);
}

/// Truncates toward zero. Out of range gives the nearest limit, and NaN gives 0.
int ToInt(double value);
std::int64_t ToLong(double value);

/// Ties go to the even neighbour: 2.5 gives 2. Prices use `CMath::Round` instead.
double RoundHalfEven(double value, int decimals = 0);
float RoundHalfEven(float value, int decimals = 0);
int RoundHalfEvenToInt(double value);

} // namespace tramvik
