#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// One reward earned on the offerwall.
struct COfferWallRewardDto {
    std::int64_t Reward = 0;
    float RewardMultiplicator = 0;
    std::string EventId;

    TRAMVIK_MEMBERS(Reward, RewardMultiplicator, EventId)
};

/// The offerwall rewards not yet claimed, in claim order.
struct COfferWallDto {
    std::vector<COfferWallRewardDto> Rewards;

    TRAMVIK_MEMBERS(Rewards)
};

/// A period, both ends included, in which the offerwall pays more.
struct COfferWallPromoDto {
    std::int64_t StartTime = 0;
    std::int64_t EndTime = 0;
    float RewardMultiplier = 0;

    TRAMVIK_MEMBERS(StartTime, EndTime, RewardMultiplier)
};

/// Whether the offerwall is offered, and its promotion.
struct COfferWallDataDto {
    Nullable<COfferWallPromoDto> Promo;
    bool OfferWallEnabled = false;

    TRAMVIK_MEMBERS(Promo, OfferWallEnabled)
};

} // namespace tramvik
