/*
 * Holds the league shop as plain data: one expiry time covers the whole list, while each offer
 * keeps its own charges, price and unlock league.
 */
#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/League.h"
#include "protocol/ids/RewardId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// One offer of the league shop.
struct CPlayerDataLeagueShopItemDto {
    // `CHitBuyFromLeagueShopRequest` carries a `Guid` too, to say which offer is bought.
    std::string Guid;
    ELeague UnlockLeague{};
    int RemainingCharges = 0;
    SCurrency Price;
    // Rewards are split by kind into three lists, and each of them may be empty.
    std::vector<ERewardId> RewardIds;
    std::vector<SCurrency> CurrencyRewards;
    std::vector<SMaterial> MaterialRewards;

    TRAMVIK_MEMBERS(Guid, UnlockLeague, RemainingCharges, Price, RewardIds, CurrencyRewards, MaterialRewards)
};

/// The league shop's assortment.
struct CPlayerDataLeagueShopDto {
    std::vector<CPlayerDataLeagueShopItemDto> Items;
    std::int64_t ExpirationTime = 0;

    TRAMVIK_MEMBERS(Items, ExpirationTime)
};

} // namespace tramvik
