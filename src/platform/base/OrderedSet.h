#pragma once

#include "platform/base/OrderedTable.h"

namespace tramvik {

/// A hash set that iterates in insertion order; a freed slot is refilled, last freed first.
/// Members may be removed while iterating.
template <class T, class Hash = std::hash<T>> class OrderedSet : public detail::OrderedTable<T, T, Hash> {
public:
    OrderedSet() = default;
    OrderedSet(std::initializer_list<T> members) { AddRange(members); }

    /// False, and no change, when it is already a member.
    bool Add(T member) {
        if (this->Contains(member)) {
            return false;
        }
        this->Insert(std::move(member));
        return true;
    }

    template <class Range> void AddRange(const Range& members) {
        for (const auto& member : members) {
            Add(member);
        }
    }

    std::vector<T> ToVector() const { return {this->begin(), this->end()}; }
};

} // namespace tramvik
