#pragma once

#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MinMax.h"

namespace tramvik {

/// A range of one currency that a reward pays, before the region scales it.
struct SCurrencyReward {
    constexpr SCurrencyReward() = default;
    constexpr SCurrencyReward(ECurrency currency, SMinMax value) : currency(currency), value(value) {}
    constexpr SCurrencyReward(ECurrency currency, int amount) : currency(currency), value(amount, amount) {}
    constexpr explicit SCurrencyReward(SCurrency amount) : SCurrencyReward(amount.Id, amount.Value) {}

    /// An amount drawn from the range, with no region applied.
    SCurrency GetBaseCurrency() const;
    /// The range in a region.
    SMinMax GetCurrency(ERegion region, bool useTopScrewsModificator) const;
    /// An amount drawn from the range in a region.
    SCurrency GetModifiedCurrency(ERegion region, bool useTopScrewsModificator) const;

    ECurrency currency = ECurrency::None;
    SMinMax value;
};

} // namespace tramvik
