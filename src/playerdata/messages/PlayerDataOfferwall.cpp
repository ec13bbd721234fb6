#include "playerdata/messages/PlayerDataOfferwall.h"

namespace tramvik {

CPlayerDataOfferwall::CPlayerDataOfferwall(const COfferWallDto& rewards, const COfferWallDataDto* offerwall)
    : IsEnabled(offerwall && offerwall->OfferWallEnabled) {
    if (offerwall && offerwall->Promo) {
        StartTime = offerwall->Promo->StartTime;
        EndTime = offerwall->Promo->EndTime;
        Multiplier = offerwall->Promo->RewardMultiplier;
    }
    ReplaceRewards(&rewards);
}

void CPlayerDataOfferwall::ReplaceRewards(const COfferWallDto* dto) {
    RewardQueue.clear();
    if (!dto) {
        return;
    }
    for (const COfferWallRewardDto& reward : dto->Rewards) {
        RewardQueue.push_back({reward.Reward, reward.EventId, reward.RewardMultiplicator});
    }
}

} // namespace tramvik
