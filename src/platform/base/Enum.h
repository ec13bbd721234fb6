#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// Declares an `enum class` that knows its members: `TRAMVIK_ENUM(ESide, int, Left = 1, Right = 2)`.
/// A value is left out, or is made of integers and earlier members joined by `|` and `<<`.
/// Where two members share a value, the first one's name is printed.
#define TRAMVIK_ENUM(Name, Underlying, ...) TRAMVIK_ENUM_DECLARE(, false, Name, Underlying, #__VA_ARGS__, __VA_ARGS__)

/// The same for a set of flags: it gets the bit operators, and a combination prints as "A, B".
#define TRAMVIK_FLAGS(Name, Underlying, ...) TRAMVIK_ENUM_DECLARE(, true, Name, Underlying, #__VA_ARGS__, __VA_ARGS__)

/// `TRAMVIK_ENUM` inside a class.
#define TRAMVIK_NESTED_ENUM(Name, Underlying, ...)                                                                     \
    TRAMVIK_ENUM_DECLARE(friend, false, Name, Underlying, #__VA_ARGS__, __VA_ARGS__)

/// Right after an enum: gives one member a printed name that differs from its identifier.
#define TRAMVIK_ENUM_PRINTED_NAME(Name, Member, text)                                                                  \
    constexpr ::tramvik::detail::EnumRename DescribeEnumRename(Name) {                                                 \
        return {#Member, text};                                                                                        \
    }

#define TRAMVIK_ENUM_DECLARE(specifier, isFlags, Name, Underlying, text, ...)                                          \
    enum class Name : Underlying { __VA_ARGS__ };                                                                      \
    specifier constexpr ::tramvik::detail::EnumSource DescribeEnum [[maybe_unused]] (Name) {                           \
        return {text, isFlags};                                                                                        \
    }

namespace tramvik {
namespace detail {

struct EnumSource {
    const char* members;
    bool isFlags;
};

struct EnumRename {
    const char* identifier = "";
    const char* printed = "";
};

} // namespace detail

/// The members of one enum, apart from its type.
class EnumInfo {
public:
    struct Member {
        std::string_view name;
        std::int64_t value;
    };

    EnumInfo(detail::EnumSource source, detail::EnumRename rename);

    /// As declared.
    std::span<const Member> Members() const { return members; }
    /// Each value once, ascending by its bits: negative values come last.
    std::span<const Member> Distinct() const { return distinct; }

    const Member* Find(std::int64_t value) const;
    std::string NameOf(std::int64_t value) const;
    std::optional<std::int64_t> Parse(std::string_view text) const;

private:
    std::int64_t Evaluate(std::string_view expression) const;

    std::vector<Member> members;
    std::vector<Member> distinct;
    bool isFlags;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires { DescribeEnum(E()); };

template <class E>
concept FlagsEnum = NamedEnum<E> && DescribeEnum(E()).isFlags;

template <NamedEnum E> const EnumInfo& EnumInfoOf() {
    // Never destroyed: names are printed from static destructors too.
    if constexpr (requires { DescribeEnumRename(E()); }) {
        static const EnumInfo& info = *new EnumInfo(DescribeEnum(E()), DescribeEnumRename(E()));
        return info;
    } else {
        static const EnumInfo& info = *new EnumInfo(DescribeEnum(E()), {});
        return info;
    }
}

/// The member's name, or the number when there is no such member.
template <NamedEnum E> std::string EnumName(E value) {
    return EnumInfoOf<E>().NameOf(static_cast<std::int64_t>(value));
}

template <NamedEnum E> bool IsDefined(E value) {
    return EnumInfoOf<E>().Find(static_cast<std::int64_t>(value)) != nullptr;
}

/// Each value once, ascending, negative values last.
template <NamedEnum E> const std::vector<E>& EnumValues() {
    static const std::vector<E> values = [] {
        std::vector<E> all;
        for (const EnumInfo::Member& member : EnumInfoOf<E>().Distinct()) {
            all.push_back(static_cast<E>(member.value));
        }
        return all;
    }();
    return values;
}

/// Reads a member's name or a number; for flags also "A, B".
template <NamedEnum E> std::optional<E> ParseEnum(std::string_view text) {
    const std::optional<std::int64_t> value = EnumInfoOf<E>().Parse(text);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

template <class E>
    requires std::is_enum_v<E>
constexpr std::underlying_type_t<E> ToUnderlying(E value) {
    return static_cast<std::underlying_type_t<E>>(value);
}

template <FlagsEnum E> constexpr E operator|(E a, E b) {
    return static_cast<E>(ToUnderlying(a) | ToUnderlying(b));
}
template <FlagsEnum E> constexpr E operator&(E a, E b) {
    return static_cast<E>(ToUnderlying(a) & ToUnderlying(b));
}
template <FlagsEnum E> constexpr E operator^(E a, E b) {
    return static_cast<E>(ToUnderlying(a) ^ ToUnderlying(b));
}
template <FlagsEnum E> constexpr E operator~(E a) {
    return static_cast<E>(~ToUnderlying(a));
}
template <FlagsEnum E> constexpr E& operator|=(E& a, E b) {
    return a = a | b;
}
template <FlagsEnum E> constexpr E& operator&=(E& a, E b) {
    return a = a & b;
}

/// True when `set` has every bit of `flags`, and so always for no bits.
template <FlagsEnum E> constexpr bool HasFlag(E set, E flags) {
    return (set & flags) == flags;
}

/// True when `set` has at least one bit of `flags`.
template <FlagsEnum E> constexpr bool HasAnyFlag(E set, E flags) {
    return (set & flags) != E();
}

} // namespace tramvik
