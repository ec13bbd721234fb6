#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string_view>
#include <type_traits>

namespace tramvik {

/// Sums up a list of plain values: equal lists give equal digests, and different ones practically never do.
class Digest {
public:
    template <class T> void Add(const T& value) {
        static_assert(std::is_trivially_destructible_v<T>);
        const auto bytes = std::as_bytes(std::span(&value, 1));
        const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
        sum = (sum ^ std::hash<std::string_view>()(text)) * 0x9E3779B97F4A7C15u;
        sum ^= sum >> 32;
    }

    std::uint64_t Value() const { return sum; }

private:
    std::uint64_t sum = 0;
};

} // namespace tramvik
