/*
 * Pairs a currency with an amount, and gives the pair value equality, a hash and a text form.
 */
#pragma once

#include "platform/base/Format.h"
#include "platform/json/Members.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/HashCode.h"

namespace tramvik {

/// An amount of one currency.
struct SCurrency {
    ECurrency Id{};
    int Value = 0;

    // The order counts: Id 1 with Value 5 gives 397 ^ 5 = 392.
    int GetHashCode() const { return CHashCode::OfPair(ToUnderlying(Id), Value); }
    std::string ToString() const { return Format("{0} {1}", Id, Value); }
    bool operator==(const SCurrency&) const = default;

    TRAMVIK_MEMBERS(Id, Value)
};

} // namespace tramvik
