#pragma once

#include "platform/json/Members.h"

namespace tramvik {

/// The changed records of one kind, each complete.
template <class T> struct CModifiedCollectionBase {
    int TotalCollectionLength = 0; ///< How many the player owns after the change.
    T Collection;

    TRAMVIK_MEMBERS(TotalCollectionLength, Collection)
};

/// One changed record, or one list of them, under the key `Item`.
template <class T> struct CModifiedCollectionItemBase {
    int TotalCollectionLength = 0; ///< How many the player owns after the change.
    T Item;

    TRAMVIK_MEMBERS(TotalCollectionLength, Item)
};

} // namespace tramvik
