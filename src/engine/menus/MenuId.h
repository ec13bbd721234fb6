#pragma once

#include <type_traits>

namespace tramvik {

/// A menu's id as an argument: a plain integer, or a member of the enumeration that a manager's menus use.
struct SMenuId {
    static constexpr int None = -1;

    constexpr SMenuId(int id) : value(id) {}
    template <class E>
        requires std::is_enum_v<E>
    constexpr SMenuId(E id) : value(static_cast<int>(id)) {}

    constexpr operator int() const { return value; }

    int value;
};

} // namespace tramvik
