#pragma once

#include "platform/base/Numeric.h"

#include <string_view>

namespace tramvik {

/// Builds a 32-bit hash that is the same on every device: `CHashCode::Of(a).And(b)`.
class CHashCode {
public:
    template <class T> static CHashCode Of(const T& item) { return CHashCode(GetHashCode(item)); }
    template <class Range> static CHashCode OfEach(const Range& items) { return CHashCode(0).AndEach(items); }

    template <class T> CHashCode And(const T& item) const {
        return CHashCode(CombineHashCodes(value, GetHashCode(item)));
    }
    template <class Range> CHashCode AndEach(const Range& items) const {
        if (std::empty(items)) {
            return And(EmptyCollectionPrimeNumber);
        }
        CHashCode hash = *this;
        for (const auto& item : items) {
            hash = hash.And(item);
        }
        return hash;
    }

    /// The hash of the two-member value types.
    static constexpr int OfPair(int first, int second) { return WrapMul(first, 397) ^ second; }
    /// Over UTF-16 units, as the server computes it.
    static int OfText(std::string_view text);

    operator int() const { return value; }

private:
    static constexpr int EmptyCollectionPrimeNumber = 19;

    explicit CHashCode(int value) : value(value) {}

    static constexpr int CombineHashCodes(int h1, int h2) { return WrapMul(h1, 33) ^ h2; }

    template <class T> static int GetHashCode(const T& item) {
        if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
            const auto bits = static_cast<std::int64_t>(item);
            return WrapToInt(sizeof(T) > sizeof(int) ? bits ^ bits >> 32 : bits);
        } else if constexpr (std::is_convertible_v<T, std::string_view>) {
            return OfText(item);
        } else if constexpr (requires { *item; }) {
            return item ? GetHashCode(*item) : 0;
        } else {
            return item.GetHashCode();
        }
    }

    int value;
};

/// Lets a type with `GetHashCode` be a key: `OrderedSet<SInt2, ByHashCode>`.
struct ByHashCode {
    template <class T> std::size_t operator()(const T& item) const {
        return static_cast<std::size_t>(item.GetHashCode());
    }
};

} // namespace tramvik
