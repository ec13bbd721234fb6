/*
 * Pairs a material with an amount, and gives the pair value equality, a hash and a text form.
 */
#pragma once

#include "platform/base/Format.h"
#include "platform/json/Members.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/HashCode.h"

namespace tramvik {

/// An amount of one material.
struct SMaterial {
    EMaterialId Id{};
    int Value = 0;

    // The ID is the multiplied half: Id 2 with Value 10 gives 794 ^ 10 = 784.
    int GetHashCode() const { return CHashCode::OfPair(ToUnderlying(Id), Value); }
    std::string ToString() const { return Format("{0} {1}", Id, Value); }
    bool operator==(const SMaterial&) const = default;

    TRAMVIK_MEMBERS(Id, Value)
};

} // namespace tramvik
