#include "menus/shop/rewards/OfferGoods.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "engine/logging/Debug.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

OrderedMap<ERewardId, int> shop::CountCrates(const CDataDynamicOffer& offer) {
    OrderedMap<ERewardId, int> counts;
    for (const ERewardId crate : offer.Rewards) {
        ++counts[crate];
    }
    return counts;
}

bool shop::ExpectCrate(ERewardId reward) {
    const CRewardDataBase* row = CConfigStatic::Rewards().Find(reward);
    const bool isCrate = row && row->rewardVisual == ERewardVisualId::Crate;
    if (!isCrate) {
        CDebug::LogError(Format("Reward {0} is not a crate", reward));
    }
    return isCrate;
}

std::vector<SCurrency> shop::CurrenciesIn(ERegion region, const CDataDynamicOffer& offer) {
    std::vector<SCurrency> currencies = offer.Currencies;
    for (SCurrency& currency : currencies) {
        currency = CConfigStatic::Regions().GetModifiedCurrency(currency, region, true);
    }
    return currencies;
}

void shop::CheckRoom(const CDataDynamicOffer& offer, size_t goods, size_t places) {
    if (goods > places) {
        CDebug::LogError(
            Format("The card of offer {0} has {1} places for {2} things", offer.AnalyticsId, places, goods));
    }
}

void shop::HandOver(const CDataDynamicOffer& offer, std::span<const SCurrency> currencies,
                    CPlayerDataManagerFacade& player, std::span<RectTransform* const> sources) {
    const auto sourceOf = [&](size_t index) {
        return sources.empty() ? nullptr : sources[std::min(index, sources.size() - 1)];
    };
    for (size_t i = 0; i < currencies.size(); ++i) {
        player.Currency->AddCurrencyAmount(currencies[i], sourceOf(i));
    }
    for (size_t i = 0; i < offer.Materials.size(); ++i) {
        player.Materials->AddMaterial(offer.Materials[i].Id, offer.Materials[i].Value, sourceOf(i));
    }
}

std::int64_t shop::BuildingChangeTime(const CValidatePurchaseResponse& answer) {
    const auto& changes = answer.ModifiedData;
    const bool hasBonus = changes && !changes->Buildings.empty() && !changes->Buildings.front().Item.Bonuses.empty();
    return hasBonus ? changes->Buildings.front().Item.Bonuses.front().LastChangeTime : -1;
}

void shop::BookDispatchers(const CDataDynamicOffer& offer, const CValidatePurchaseResponse& answer,
                           const CPlayerDataManagerFacade& player) {
    const auto& changes = answer.ModifiedData;
    if (!changes || !changes->Dispatchers) {
        return;
    }
    // The answer lists every dispatcher that has changed.
    for (const CDispatcherItemDto& record : changes->Dispatchers->Collection) {
        if (std::ranges::count(offer.Dispatchers, record.Id, &SDispatcherReward::Id) > 0) {
            player.Dispatchers->AddBoughtDispatcherAbsoluteTime(record.Id, record.ExpirationTime,
                                                                EDispatcherPaymentType::RealMoney);
        }
    }
}

} // namespace tramvik
