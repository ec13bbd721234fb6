#pragma once

#include "platform/base/Format.h"
#include "protocol/values/HashCode.h"

#include <compare>

namespace tramvik {

/// A size in grid cells. The comparison operators look at the area alone; `Equals` compares both sides.
struct SGrid2 {
    std::uint32_t width = 0;
    std::uint32_t height = 0;

    static const SGrid2 Zero;
    static const SGrid2 One;

    constexpr std::uint32_t Area() const { return width * height; }
    constexpr bool HasSameDimensions() const { return width == height; }
    constexpr void Flip() { *this = {height, width}; }

    constexpr bool Equals(SGrid2 other) const { return width == other.width && height == other.height; }
    int GetHashCode() const { return CHashCode::OfPair(WrapToInt(width), WrapToInt(height)); }
    std::string ToString() const { return Format("{0}x{1}", width, height); }

    /// The strip left over when `other` spans one whole side; else nothing.
    constexpr SGrid2 operator-(SGrid2 other) const {
        if (width == other.width && height > other.height) {
            return {width, height - other.height};
        }
        if (height == other.height && width > other.width) {
            return {width - other.width, height};
        }
        return {};
    }
    constexpr bool operator==(const SGrid2& other) const { return Area() == other.Area(); }
    constexpr std::weak_ordering operator<=>(const SGrid2& other) const { return Area() <=> other.Area(); }
};

inline constexpr SGrid2 SGrid2::Zero{0, 0};
inline constexpr SGrid2 SGrid2::One{1, 1};

} // namespace tramvik
