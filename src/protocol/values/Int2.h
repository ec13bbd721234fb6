/*
 * Holds a grid point with wrapping arithmetic and a hash that also serves the standard unordered
 * containers.
 */
#pragma once

#include "platform/base/Format.h"
#include "platform/json/Members.h"
#include "protocol/values/HashCode.h"

#include <functional>

namespace tramvik {

/// A point of a grid.
struct SInt2 {
    int x = 0;
    int y = 0;

    // Swapping the coordinates changes the input: (2, 3) gives 794 ^ 3 = 793.
    int GetHashCode() const { return CHashCode::OfPair(x, y); }
    std::string ToString() const { return Format("{0} {1}", x, y); }

    constexpr SInt2 operator+(SInt2 other) const { return {WrapAdd(x, other.x), WrapAdd(y, other.y)}; }
    constexpr SInt2 operator-(SInt2 other) const { return {WrapSub(x, other.x), WrapSub(y, other.y)}; }
    bool operator==(const SInt2&) const = default;

    TRAMVIK_MEMBERS(x, y)
};

} // namespace tramvik

// Inherits the call operator, so `std::unordered_set<SInt2>` needs no hash argument.
template <> struct std::hash<tramvik::SInt2> : tramvik::ByHashCode {};
