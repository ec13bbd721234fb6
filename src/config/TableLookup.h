#pragma once

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"

#include <algorithm>
#include <iterator>
#include <ranges>
#include <vector>

namespace tramvik {

/// The first row whose `column` holds `key`, or null.
template <class Rows, class Column, class Key>
const std::ranges::range_value_t<Rows>* FindRow(const Rows& rows, Column column, const Key& key) {
    for (const auto& row : rows) {
        if (row.*column == key) {
            return &row;
        }
    }
    return nullptr;
}

/// For look-ups whose callers must pass a key of the table: throws when `row` is null.
template <class Row, class Key> const Row& RequireRow(const Row* row, const Key& key) {
    if (!row) {
        throw Exception(Format("The configuration has no row for {0}", key));
    }
    return *row;
}

template <class Rows, class Column, class Key>
const std::ranges::range_value_t<Rows>& RequireRow(const Rows& rows, Column column, const Key& key) {
    return RequireRow(FindRow(rows, column, key), key);
}

/// The rows that pass `test`, in table order.
template <class Rows, class Test> auto SelectRows(const Rows& rows, Test test) {
    std::vector<const std::ranges::range_value_t<Rows>*> selected;
    for (const auto& row : rows) {
        if (test(row)) {
            selected.push_back(&row);
        }
    }
    return selected;
}

/// One column of the rows that pass `test`, in table order.
template <class Rows, class Row, class Value, class Test>
std::vector<Value> SelectColumn(const Rows& rows, Value Row::* column, Test test) {
    std::vector<Value> selected;
    for (const Row& row : rows) {
        if (test(row)) {
            selected.push_back(row.*column);
        }
    }
    return selected;
}

} // namespace tramvik
