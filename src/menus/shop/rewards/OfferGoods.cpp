#include "menus/shop/rewards/OfferGoods.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Looks.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "playerdata/store/DataDynamicOffer.h"

namespace tramvik {

OrderedMap<ERewardId, int> shop::CountCrates(const CDataDynamicOffer& offer) {
    OrderedMap<ERewardId, int> counts;
    for (const ERewardId crate : offer.Rewards) {
        ++counts[crate];
    }
    return counts;
}

int shop::CountGoods(const CDataDynamicOffer& offer) {
    return CountOf(offer.Buildings) + CountOf(offer.Vehicles) + CountOf(CountCrates(offer)) + CountOf(offer.Materials) +
           CountOf(offer.Currencies) + CountOf(offer.Dispatchers);
}

SpritePtr shop::PictureOf(const CDataDynamicOffer& offer) {
    return !offer.Buildings.empty()     ? SpriteOf(offer.Buildings.front())
           : !offer.Vehicles.empty()    ? SpriteOf(offer.Vehicles.front())
           : !offer.Rewards.empty()     ? SpriteOf(offer.Rewards.front())
           : !offer.Materials.empty()   ? SpriteOf(offer.Materials.front().Id)
           : !offer.Currencies.empty()  ? SpriteOf(offer.Currencies.front().Id)
           : !offer.Dispatchers.empty() ? SpriteOf(offer.Dispatchers.front().Id)
                                        : nullptr;
}

bool shop::ExpectCrate(ERewardId reward) {
    const CRewardDataBase* row = CConfigStatic::Rewards().Find(reward);
    const bool isCrate = row && row->rewardVisual == ERewardVisualId::Crate;
    if (!isCrate) {
        CDebug::LogError(Format("Reward {0} is not a crate", reward));
    }
    return isCrate;
}

void shop::CheckRoom(const CDataDynamicOffer& offer, size_t goods, size_t places) {
    if (goods > places) {
        CDebug::LogError(
            Format("The card of offer {0} has {1} places for {2} things", offer.AnalyticsId, places, goods));
    }
}

} // namespace tramvik
