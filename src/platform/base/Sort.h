#pragma once

#include "platform/base/FunctionRef.h"

#include <iterator>
#include <utility>

namespace tramvik {

namespace detail {
void IntroSort(int count, FunctionRef<int(int, int)> compare, FunctionRef<void(int, int)> swap);
}

/// -1, 0 or 1, as `a` is below, equal to or above `b`.
template <class T> constexpr int Compare(const T& a, const T& b) {
    return a < b ? -1 : b < a ? 1 : 0;
}

/// The unstable sort whose order of ties the server repeats. `compare(a, b)` is negative when `a` goes first, positive
/// when `b` does; it need not be a consistent order.
template <class Range, class Comparer> void Sort(Range&& items, Comparer&& compare) {
    static_assert(!std::is_same_v<decltype(compare(items[0], items[0])), bool>, "A comparer returns -1, 0 or 1");
    detail::IntroSort(
        static_cast<int>(std::size(items)), [&](int a, int b) -> int { return compare(items[a], items[b]); },
        [&](int a, int b) { std::swap(items[a], items[b]); });
}

template <class Range> void Sort(Range&& items) {
    Sort(items, [](const auto& a, const auto& b) { return Compare(a, b); });
}

} // namespace tramvik
