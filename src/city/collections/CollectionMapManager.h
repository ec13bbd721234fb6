#pragma once

#include "platform/base/OrderedMap.h"

#include <span>

namespace tramvik {

/// A row that pairs an id with an asset.
template <class TKey, class TValue> struct CCollectionMapItem {
    TKey Id{};
    TValue Value{};
};

/// A list of such rows as a lookup by id. Two rows with one id throw.
template <class TKey, class TValue, class TItem = CCollectionMapItem<TKey, TValue>> class CCollectionMapManager {
public:
    explicit CCollectionMapManager(std::span<const TItem> values) {
        for (const TItem& item : values) {
            dataMap.Add(item.Id, item.Value);
        }
    }

    /// Leaves the default value for an id that is absent.
    bool TryGetItem(TKey id, TValue& value) const {
        value = dataMap.GetOr(id);
        return dataMap.Contains(id);
    }

private:
    OrderedMap<TKey, TValue> dataMap;
};

} // namespace tramvik
