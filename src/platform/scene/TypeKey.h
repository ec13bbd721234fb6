#pragma once

#include <string_view>
#include <type_traits>

namespace tramvik {

/// Identifies a class, even a forward-declared one. There is one key per class, so keys compare by address.
struct TypeKey {
    /// The class's name without its namespace.
    std::string_view Name() const;

    const char* signature;
};

namespace detail {

template <class T> constexpr const char* SignatureOf() {
    return __PRETTY_FUNCTION__;
}

template <class T> inline constexpr TypeKey typeKey{SignatureOf<T>()};

} // namespace detail

template <class T> constexpr const TypeKey& KeyOf() {
    return detail::typeKey<std::remove_cv_t<T>>;
}

} // namespace tramvik
