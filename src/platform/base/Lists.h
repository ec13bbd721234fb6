#pragma once

#include <vector>

namespace tramvik {

/// The position of the first item equal to `wanted`, or -1.
template <class Range, class T> int IndexOf(const Range& items, const T& wanted) {
    int index = 0;
    for (const auto& item : items) {
        if (item == wanted) {
            return index;
        }
        ++index;
    }
    return -1;
}

template <class Range, class T> bool Contains(const Range& items, const T& wanted) {
    return IndexOf(items, wanted) >= 0;
}

/// The number of items, as the `int` that game rules count in.
template <class Range> constexpr int CountOf(const Range& items) {
    return static_cast<int>(std::size(items));
}

/// Removes the first item equal to `unwanted`. False when there is none.
template <class Item, class T> bool RemoveFirst(std::vector<Item>& items, const T& unwanted) {
    const int index = IndexOf(items, unwanted);
    if (index >= 0) {
        items.erase(items.begin() + index);
    }
    return index >= 0;
}

} // namespace tramvik
