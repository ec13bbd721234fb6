#pragma once

#include "platform/base/Log.h"
#include "platform/base/Sort.h"

#include <algorithm>
#include <span>
#include <vector>

namespace tramvik {

/// A list that is refilled often: clearing it keeps its storage and its elements.
template <class T> class CNonAllocArray {
public:
    explicit CNonAllocArray(int size) : array(std::max(size, 1)) {}

    int Count() const { return count; }
    int MaxLenght() const { return static_cast<int>(array.size()); }
    /// Checked against the capacity, not the count.
    T& operator[](int index) { return array.at(index); }
    const T& operator[](int index) const { return array.at(index); }
    auto begin() const { return array.begin(); }
    auto end() const { return array.begin() + count; }

    /// When full, doubles the capacity, or without `resize` drops the item and gives false.
    bool Add(const T& item, bool resize = true) {
        if (count < MaxLenght()) {
            array[count++] = item;
            return true;
        }
        if (!resize) {
            Log::Info("A full array drops an item");
            return false;
        }
        Log::Info("A full array doubles its capacity");
        array.push_back(item);
        array.resize(2 * count++);
        return true;
    }

    void Clear() { count = 0; }
    template <class Comparer> void Sort(Comparer compare) { tramvik::Sort(std::span(array).first(count), compare); }

private:
    std::vector<T> array;
    int count = 0;
};

} // namespace tramvik
