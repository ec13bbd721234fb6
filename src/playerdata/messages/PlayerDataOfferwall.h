#pragma once

#include <cstdint>
#include <deque>
#include <string>

#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/ads/OfferWallDto.h"

namespace tramvik {

/// The rewards earned on the offerwall that wait to be collected, and its promotion.
class CPlayerDataOfferwall final : public IPlayerData {
public:
    /// One earned reward.
    struct COfferwallReward {
        std::int64_t Reward = 0;
        std::string EventId;
        float Multiplier = 0;
    };

    CPlayerDataOfferwall(const COfferWallDto& rewards, const COfferWallDataDto* offerwall);

    /// An absent record empties the queue.
    void ReplaceRewards(const COfferWallDto* dto);

    std::deque<COfferwallReward> RewardQueue;
    std::int64_t StartTime = 0;
    std::int64_t EndTime = 0;
    float Multiplier = 1;
    bool IsEnabled = false;
};

} // namespace tramvik
