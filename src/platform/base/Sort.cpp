/*
 * Sorts by index through two callbacks, without touching the items itself. `SortRange` splits long
 * ranges around a pivot, hands short ones to `SortShortRange`, and falls back to `HeapSort` once
 * it has split too often. With ties or an inconsistent comparer the result depends on the sequence
 * of calls, so reordering them can change it.
 */
#include "platform/base/Sort.h"

#include <bit>

namespace tramvik::detail {
namespace {

/// Every comparison and swap here is in the order that the server makes it. Ranges include both ends.
struct IntroSorter {
    static constexpr int LargestInsertionSort = 16;

    FunctionRef<int(int, int)> compare;
    FunctionRef<void(int, int)> swap;

    void SortRange(int low, int high, int depthLeft) const {
        while (high - low + 1 > LargestInsertionSort) {
            if (depthLeft-- == 0) {
                HeapSort(low, high);
                return;
            }
            const int pivot = Partition(low, high);
            // Recursion takes the upper part and the loop goes on with the lower; the pivot is
            // already in place and belongs to neither.
            SortRange(pivot + 1, high, depthLeft);
            high = pivot - 1;
        }
        SortShortRange(low, high);
    }

    void SortShortRange(int low, int high) const {
        if (high - low == 1) {
            Order(low, high);
        } else if (high - low == 2) {
            OrderThree(low, high - 1, high);
        } else {
            // An empty or one-item range also comes here and makes no calls.
            for (int next = low + 1; next <= high; ++next) {
                for (int i = next; i > low && compare(i, i - 1) < 0; --i) {
                    swap(i, i - 1);
                }
            }
        }
    }

    void Order(int a, int b) const {
        if (compare(a, b) > 0) {
            swap(a, b);
        }
    }

    void OrderThree(int a, int b, int c) const {
        Order(a, b);
        Order(a, c);
        Order(b, c);
    }

    int Partition(int low, int high) const {
        const int middle = low + (high - low) / 2;
        const int pivot = high - 1;
        OrderThree(low, middle, high);
        // The median of the three waits next to last while both scans run. Their index limits keep
        // them inside the range even when the comparer is inconsistent.
        swap(middle, pivot);

        int left = low;
        int right = pivot;
        while (left < right) {
            while (left < pivot && compare(++left, pivot) < 0) {
            }
            while (right > low && compare(pivot, --right) < 0) {
            }
            if (left >= right) {
                break;
            }
            swap(left, right);
        }
        if (left != pivot) {
            swap(left, pivot);
        }
        return left;
    }

    void HeapSort(int low, int high) const {
        const int size = high - low + 1;
        // Nodes above size / 2 have no children, so they are heaps already.
        for (int node = size / 2; node >= 1; --node) {
            SiftDown(node, size, low - 1);
        }
        for (int last = size; last > 1; --last) {
            swap(low, low + last - 1);
            SiftDown(1, last - 1, low - 1);
        }
    }

    /// Nodes count from 1; node `n` is the item at `origin + n`.
    void SiftDown(int node, int size, int origin) const {
        while (node <= size / 2) {
            int child = 2 * node;
            // With size 10, node 5 has only child 10, so there is no sibling to compare.
            if (child < size && compare(origin + child, origin + child + 1) < 0) {
                ++child;
            }
            if (compare(origin + node, origin + child) >= 0) {
                return;
            }
            swap(origin + node, origin + child);
            node = child;
        }
    }
};

} // namespace

void IntroSort(int count, FunctionRef<int(int, int)> compare, FunctionRef<void(int, int)> swap) {
    // For 100 items the bit width is 7, so 14 splits in a row are allowed before the heap sort.
    const int depthLimit = 2 * static_cast<int>(std::bit_width(static_cast<unsigned>(count)));
    IntroSorter{compare, swap}.SortRange(0, count - 1, depthLimit);
}

} // namespace tramvik::detail
