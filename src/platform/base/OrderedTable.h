/*
 * Stores entries in a vector of optionals, while a separate index maps key hashes to slot numbers
 * and keeps the iteration order. A slot number is the position in the vector, so both must change
 * together. Lookup asks the index for a slot and compares keys through a callback; insertion takes
 * a slot from the index and fills it, growing the vector only for a new one.
 */
#pragma once

#include "platform/base/SlotIndex.h"

#include <functional>
#include <iterator>
#include <optional>

namespace tramvik::detail {

/// What `OrderedMap` and `OrderedSet` share: `Entry` is the key itself, or a pair that begins with it.
template <class Key, class Entry, class Hash> class OrderedTable {
public:
    template <class Table, class Value> class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = Entry;
        using difference_type = std::ptrdiff_t;
        using pointer = Value*;
        using reference = Value&;

        Iterator() = default;
        Iterator(Table* table, int slot) : table(table), slot(slot) {}

        // Both checks throw if the entry has been removed, rather than reading an empty slot.
        Value& operator*() const { return table->entries.at(slot).value(); }
        Value* operator->() const { return &**this; }
        Iterator& operator++() {
            slot = table->index.Next(slot);
            return *this;
        }
        Iterator operator++(int) {
            const Iterator before = *this;
            ++*this;
            return before;
        }
        // Compares slots only, so both iterators must belong to the same table.
        bool operator==(const Iterator& other) const { return slot == other.slot; }

    private:
        Table* table = nullptr;
        // A slot number and not an address, so growth of the vector does not invalidate it. None
        // marks the end.
        int slot = SlotIndex::None;
    };

    using value_type = Entry;
    using const_iterator = Iterator<const OrderedTable, const Entry>;
    using iterator = std::conditional_t<std::is_same_v<Key, Entry>, const_iterator, Iterator<OrderedTable, Entry>>;

    OrderedTable() = default;
    OrderedTable(const OrderedTable&) = default;
    OrderedTable(OrderedTable&&) noexcept = default;
    // The copy or move is made in the parameter, so self-assignment works. The old entries leave
    // with it, destroyed once this table is complete again.
    OrderedTable& operator=(OrderedTable other) noexcept {
        entries.swap(other.entries);
        index = std::move(other.index);
        return *this;
    }

    int Count() const { return index.Count(); }
    bool IsEmpty() const { return index.Count() == 0; }
    bool Contains(const Key& key) const { return SlotOf(key) != SlotIndex::None; }

    /// False when the key was not there.
    bool Remove(const Key& key) {
        const int slot = SlotOf(key);
        if (slot == SlotIndex::None) {
            return false;
        }
        // The key is not read from here on, so it may refer to the stored entry itself.
        index.Remove(slot);
        // Destroyed last, since its destructor may come back to this table.
        [[maybe_unused]] const std::optional<Entry> removed(std::move(entries[slot]));
        // Moving from an optional leaves it engaged, so the slot has to be emptied explicitly.
        entries[slot].reset();
        return true;
    }

    void Clear() {
        index.Clear();
        entries.clear();
    }

    iterator begin() { return {this, index.Next(SlotIndex::None)}; }
    iterator end() { return {}; }
    const_iterator begin() const { return {this, index.Next(SlotIndex::None)}; }
    const_iterator end() const { return {}; }
    std::size_t size() const { return index.Count(); }
    bool empty() const { return IsEmpty(); }

protected:
    int SlotOf(const Key& key) const {
        // Dereferences without a check, so the index must offer only filled slots.
        return index.Find(Hash()(key), [&](int slot) { return KeyOf(*entries[slot]) == key; });
    }

    /// The key must not be in the table.
    Entry& Insert(Entry&& entry) {
        // Hashed before the entry is moved away. The slot is either a freed one or exactly one
        // past the end.
        const std::size_t slot = index.Add(Hash()(KeyOf(entry)));
        if (slot == entries.size()) {
            entries.emplace_back();
        }
        return entries[slot].emplace(std::move(entry));
    }

    std::vector<std::optional<Entry>> entries;

private:
    static const Key& KeyOf(const Entry& entry) {
        if constexpr (std::is_same_v<Key, Entry>) {
            return entry;
        } else {
            return entry.first;
        }
    }

    SlotIndex index;
};

} // namespace tramvik::detail
