#pragma once

#include <vector>

namespace tramvik {

/// Lists that keep their storage between uses. Main thread only.
template <class T> class CGenericListsPool {
public:
    /// The oldest free list, or a new one.
    static std::vector<T> GetList() {
        if (FreeLists.empty()) {
            return {};
        }
        std::vector<T> list = std::move(FreeLists.front());
        FreeLists.erase(FreeLists.begin());
        return list;
    }

    static void ReturnAndClearList(std::vector<T>&& list) {
        list.clear();
        FreeLists.push_back(std::move(list));
    }

private:
    static inline std::vector<std::vector<T>> FreeLists;
};

} // namespace tramvik
