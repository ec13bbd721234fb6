#include "menus/passes/adverts/PassAdverts.h"

#include "playerdata/passes/TransportPassRewardsAdapter.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

ERewardId passAdverts::HeadlineReward(const ITransportPassRewardsAdapter& pass) {
    const auto premium = std::span(pass.GetPremiumRewards()).first(pass.PremiumRowsOnSale(true));
    if (premium.empty()) {
        return ERewardId::None;
    }
    const auto marked = std::ranges::find_if(premium, [](const auto& item) { return item->ShowInCarousel; });
    const auto& item = marked != premium.end() ? *marked : premium.back();
    return item->Rewards.at(0);
}

SpritePtr passAdverts::PictureOf(ERewardId reward) {
    // The region would only change the amount.
    return reward == ERewardId::None ? nullptr : SRewardLook(reward, ERegion::Region1).picture;
}

} // namespace tramvik
