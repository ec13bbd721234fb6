#pragma once

#include "platform/base/Ref.h"
#include <algorithm>
#include <vector>

namespace tramvik {

/// A pool that hands its items out in the order in which they came back.
template <class T> class CTrafficDataQueue {
public:
    int Size() const { return static_cast<int>(availableItems.size()); }
    /// Available or not.
    const std::vector<Ref<T>>& Items() const { return items; }
    bool Contains(const T& item) const { return std::ranges::count(availableItems, &item, &Ref<T>::Get) > 0; }

    void Add(T& item) {
        items.emplace_back(item);
        availableItems.reserve(items.capacity());
        Enqueue(item);
    }
    void Enqueue(T& item) { availableItems.emplace_back(item); }
    /// Throws when none is available.
    T& Dequeue() {
        T& item = *availableItems.at(0);
        availableItems.erase(availableItems.begin());
        return item;
    }

private:
    std::vector<Ref<T>> availableItems;
    std::vector<Ref<T>> items;
};

} // namespace tramvik
