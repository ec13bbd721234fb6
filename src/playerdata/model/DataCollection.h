#pragma once

#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "platform/base/Format.h"
#include "platform/base/OrderedMap.h"
#include "platform/input/Input.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/PlayerDataProperties.h"

namespace tramvik {

/// Items are shared, since decorators and views outlive the replacement of a list.
template <class T> using ItemList = std::vector<std::shared_ptr<T>>;
template <class Key, class T> using ItemMap = OrderedMap<Key, std::shared_ptr<T>>;

/// One item for each record, in order.
template <class T, class Records> ItemList<T> MakeItems(const Records& records) {
    ItemList<T> items;
    items.reserve(records.size());
    for (const auto& record : records) {
        items.push_back(std::make_shared<T>(record));
    }
    return items;
}

/// The first item that `matches`; empty when none does.
template <class T, class Predicate> Nullable<T> FindItem(const ItemList<T>& items, Predicate matches) {
    for (const std::shared_ptr<T>& item : items) {
        if (matches(*item)) {
            return item;
        }
    }
    return nullptr;
}

/// The last item that `matches`; empty when none does.
template <class T, class Predicate> Nullable<T> FindLastItem(const ItemList<T>& items, Predicate matches) {
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        if (matches(**item)) {
            return *item;
        }
    }
    return nullptr;
}

namespace detail {
void LogDuplicatePlayerDataId(FormatArg id, const std::type_info& item);
std::string DescribePlayerDataCollection(const std::type_info& element);
} // namespace detail

/// Adds an entry. When the id is taken it logs an error and keeps the first.
template <class Key, class Value>
bool AddUnique(OrderedMap<Key, Value>& map, const std::type_identity_t<Key>& id, std::type_identity_t<Value> value) {
    const bool isAdded = map.TryAdd(id, std::move(value));
    if (!isAdded) {
        detail::LogDuplicatePlayerDataId(id, typeid(Value));
    }
    return isAdded;
}

/// A list or a map whose items take part in the consistency walk.
template <class T> class CDataCollection : public IPlayerIsConsistent, public IDataCollectionCountValidator {
public:
    CDataCollection() = default;
    explicit CDataCollection(T collection) : Collection(std::move(collection)) {}

    bool IsConsistent(bool debug = false, bool logErrors = false) const override {
        for (const auto& element : Collection) {
            if (!IsElementConsistent(element, debug, logErrors)) {
                return false;
            }
        }
        return true;
    }

    bool IsCollectionCountValid() const override { return true; }

    std::string ToString() const override {
        return Format("{0}: {1}", "Collection", detail::DescribePlayerDataCollection(typeid(typename T::value_type)));
    }

    T Collection;

private:
    template <class Element> static bool IsElementConsistent(const Element& element, bool debug, bool logErrors) {
        if constexpr (requires { SPlayerDataMember(element.second); }) {
            const SPlayerDataMember value(element.second);
            const auto entry = [&] { return Format("[{0}, {1}]", element.first, *value.object); };
            return CPlayerDataProperties::ValidateMember("Value", value, entry, debug, logErrors);
        } else if constexpr (std::is_constructible_v<SPlayerDataMember, const Element&>) {
            return CPlayerDataProperties::ValidateObject(SPlayerDataMember(element).object, debug, logErrors);
        } else {
            return true;
        }
    }
};

/// A collection that must also hold as many items as the server last reported.
template <class T> class CDataCollectionCounted : public CDataCollection<T> {
public:
    CDataCollectionCounted() = default;
    /// In agreement with the server.
    explicit CDataCollectionCounted(T collection)
        : CDataCollection<T>(std::move(collection)), ServerItemsCount(Count()) {}
    CDataCollectionCounted(int serverItemsCount, T collection)
        : CDataCollection<T>(std::move(collection)), ServerItemsCount(serverItemsCount) {}

    int Count() const { return static_cast<int>(this->Collection.size()); }

    bool IsConsistent(bool debug = false, bool logErrors = false) const override {
        return CDataCollection<T>::IsConsistent(debug, logErrors) && IsCollectionCountValid();
    }

    bool IsCollectionCountValid() const override { return Count() == ServerItemsCount; }

    std::string ToString() const override {
        return Format("{0}, {1}: {2}/{3}", CDataCollection<T>::ToString(), "ServerItemsCount", ServerItemsCount,
                      Count());
    }

    int ServerItemsCount = 0;
};

} // namespace tramvik
