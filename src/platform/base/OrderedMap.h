#pragma once

#include "platform/base/OrderedTable.h"

namespace tramvik {

/// A hash map that iterates in insertion order; a freed slot is refilled, last freed first.
/// Entries may be removed while iterating. Adding one moves the others, as in a vector.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap : public detail::OrderedTable<Key, std::pair<const Key, Value>, Hash> {
public:
    OrderedMap() = default;
    OrderedMap(std::initializer_list<std::pair<const Key, Value>> pairs) {
        for (const auto& [key, value] : pairs) {
            Add(key, value);
        }
    }

    /// Null when the key is missing.
    const Value* Find(const Key& key) const {
        const int slot = this->SlotOf(key);
        return slot == detail::SlotIndex::None ? nullptr : &this->entries[slot]->second;
    }
    Value* Find(const Key& key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }

    /// Throws when the key is missing.
    const Value& At(const Key& key) const {
        const Value* value = Find(key);
        if (!value) {
            detail::ThrowMissingKey();
        }
        return *value;
    }
    Value& At(const Key& key) { return const_cast<Value&>(std::as_const(*this).At(key)); }

    Value GetOr(const Key& key, Value fallback = Value()) const {
        const Value* value = Find(key);
        return value ? *value : fallback;
    }

    /// Throws when the key is already there.
    Value& Add(const Key& key, Value value) {
        if (this->Contains(key)) {
            detail::ThrowDuplicateKey();
        }
        return this->Insert({key, std::move(value)}).second;
    }

    /// False, and no change, when the key is already there.
    bool TryAdd(const Key& key, Value value) {
        if (this->Contains(key)) {
            return false;
        }
        this->Insert({key, std::move(value)});
        return true;
    }

    /// Adds the key, or replaces its value in place.
    Value& Set(const Key& key, Value value) {
        Value* held = Find(key);
        return held ? *held = std::move(value) : this->Insert({key, std::move(value)}).second;
    }

    /// Adds a default value when the key is missing.
    Value& operator[](const Key& key) {
        Value* held = Find(key);
        return held ? *held : this->Insert({key, Value()}).second;
    }

    std::vector<Key> Keys() const {
        std::vector<Key> keys;
        keys.reserve(this->size());
        for (const auto& entry : *this) {
            keys.push_back(entry.first);
        }
        return keys;
    }

    std::vector<Value> Values() const {
        std::vector<Value> values;
        values.reserve(this->size());
        for (const auto& entry : *this) {
            values.push_back(entry.second);
        }
        return values;
    }
};

} // namespace tramvik
