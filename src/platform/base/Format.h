#pragma once

#include "platform/base/Enum.h"

#include <concepts>

namespace tramvik {

/// One argument of `Format`: a text, number, boolean, enum, optional, or anything with a `ToString` method.
/// It only points at its value.
class FormatArg {
public:
    template <class T> FormatArg(const T& value [[clang::lifetimebound]]) : value(&value), print(&Print<T>) {}

    std::string ToString(std::string_view pattern = {}) const { return print(value, pattern); }

private:
    template <class T> static std::string Print(const void* erased, std::string_view pattern);

    const void* value;
    std::string (*print)(const void*, std::string_view);
};

/// A pattern is empty (the shortest text that reads back), a letter with an optional precision (D, F, N, P, X, G),
/// or custom: `0`, `#`, `.`, `,`, `%`, literals, and up to three sections for positive; negative; zero.
/// Ties round away from zero. The decimal sign is always a point.
std::string FormatNumber(std::int64_t value, std::string_view pattern);
std::string FormatNumber(std::uint64_t value, std::string_view pattern);
std::string FormatNumber(float value, std::string_view pattern);
std::string FormatNumber(double value, std::string_view pattern);

/// `Format` with its arguments in a list.
std::string FormatList(std::string_view text, std::span<const FormatArg> args);

/// Fills in `{0}`, `{1:0.0}` and `{2,-8}`; `{{` and `}}` are braces. Enums print by name, booleans as True and False.
/// A placeholder that is malformed or has no argument is logged and left as it stands.
template <class... Args> std::string Format(std::string_view text, const Args&... args) {
    if constexpr (sizeof...(Args) == 0) {
        return FormatList(text, {});
    } else {
        const FormatArg list[] = {args...};
        return FormatList(text, {list, sizeof...(Args)});
    }
}

/// One value as `Format` prints it: `ToString(7, "00")` is "07".
template <class T> std::string ToString(const T& value, std::string_view pattern = {}) {
    return FormatArg(value).ToString(pattern);
}

template <class Range> std::string Join(std::string_view separator, const Range& items) {
    std::string text;
    std::string_view before;
    for (const auto& item : items) {
        text.append(before).append(ToString(item));
        before = separator;
    }
    return text;
}

template <class T> std::string FormatArg::Print(const void* erased, [[maybe_unused]] std::string_view pattern) {
    const T& value = *static_cast<const T*>(erased);
    if constexpr (std::is_same_v<T, bool>) {
        return value ? "True" : "False";
    } else if constexpr (std::is_same_v<T, char>) {
        return std::string(1, value);
    } else if constexpr (std::is_integral_v<T>) {
        return FormatNumber(std::conditional_t<std::is_signed_v<T>, std::int64_t, std::uint64_t>(value), pattern);
    } else if constexpr (std::is_floating_point_v<T>) {
        return FormatNumber(value, pattern);
    } else if constexpr (std::is_enum_v<T>) {
        static_assert(NamedEnum<T>, "Include the header that defines this enum with TRAMVIK_ENUM");
        return EnumName(value);
    } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
        return std::string(std::string_view(value));
    } else if constexpr (requires { value.has_value(); }) {
        return value ? FormatArg(*value).ToString(pattern) : std::string();
    } else if constexpr (requires { value.ToString(pattern); }) {
        return pattern.empty() ? value.ToString() : value.ToString(pattern);
    } else {
        return value.ToString();
    }
}

} // namespace tramvik
