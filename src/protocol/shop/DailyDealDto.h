/*
 * Plain data for one daily deal: its ids, type and region, how many are left, its price as a list
 * of currency amounts, and an optional currency reward.
 */
#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/DailyDealType.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"

#include <string>
#include <vector>

namespace tramvik {

/// The screws that a daily deal gives.
struct CDailyDealScrewRewardDto {
    SCurrency Reward;

    TRAMVIK_MEMBERS(Reward)
};

/// One daily deal.
struct CDailyDealDto {
    std::string Guid;
    std::string AnalyticsId;
    EDailyDealType DealType{};
    ERegion DealRegion{};
    int RemainingCount = 0;
    std::vector<SCurrency> Price;
    // Can be null, so test it before reading Reward.
    Nullable<CDailyDealScrewRewardDto> CurrencyReward;

    TRAMVIK_MEMBERS(Guid, AnalyticsId, DealType, DealRegion, RemainingCount, Price, CurrencyReward)
};

} // namespace tramvik
