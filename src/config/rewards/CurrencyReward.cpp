/*
 * Draws amounts from a reward's range, either as stored or scaled for a region; the regional draw
 * scales both ends first and picks between the results, so the scaling is not applied to an amount
 * already drawn.
 */
#include "config/rewards/CurrencyReward.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"

namespace tramvik {

SCurrency SCurrencyReward::GetBaseCurrency() const {
    return {currency, value.Value()};
}

SMinMax SCurrencyReward::GetCurrency(ERegion region, bool useTopScrewsModificator) const {
    const auto inRegion = [&](int amount) {
        return CConfigStatic::Regions().GetModifiedCurrency({currency, amount}, region, useTopScrewsModificator).Value;
    };
    return {inRegion(value.min), inRegion(value.max)};
}

SCurrency SCurrencyReward::GetModifiedCurrency(ERegion region, bool useTopScrewsModificator) const {
    return {currency, GetCurrency(region, useTopScrewsModificator).Value()};
}

} // namespace tramvik
