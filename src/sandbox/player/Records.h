#pragma once

#include "platform/base/Lists.h"
#include "sandbox/server/Refusal.h"

#include <algorithm>
#include <vector>

namespace tramvik::sandbox {

/// The first record whose member equals `key`, or null.
template <class Records, class Member, class Key> auto* FindBy(Records& records, Member member, const Key& key) {
    const auto found = std::ranges::find(records, key, member);
    return found == std::end(records) ? nullptr : &*found;
}

/// The same, but a miss refuses the request. `what` names the kind of record.
template <class Records, class Member, class Key>
auto& RequireBy(Records& records, Member member, const Key& key, std::string_view what) {
    auto* record = FindBy(records, member, key);
    Require(record != nullptr, "no {0} {1}", what, key);
    return *record;
}

/// The record with that key, appended if there is none.
template <class Record, class Key>
Record& FindOrAdd(std::vector<Record>& records, Key Record::* member, const std::type_identity_t<Key>& key) {
    if (Record* record = FindBy(records, member, key)) {
        return *record;
    }
    records.emplace_back().*member = key;
    return records.back();
}

} // namespace tramvik::sandbox
