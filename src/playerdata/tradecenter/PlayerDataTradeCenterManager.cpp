#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "platform/base/Lists.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "protocol/logistics/TradeCenterDto.h"
#include "protocol/logistics/TradeCenterHits.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

namespace {

constexpr std::string_view SpecialTradeCoinsOffer = "SpecTradeCoins";

} // namespace

void CPlayerDataTradeCenterManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler) {
    facade = managers;
    modifiedDataHandler = handler;
}

void CPlayerDataTradeCenterManager::Dispose() {
    OnOfferClaimed.RemoveAllListeners();
}

const ItemList<CPlayerDataTradeCenterOffer>& CPlayerDataTradeCenterManager::Offers() const {
    return data->Offers.Collection;
}

const ItemList<CPlayerDataTradeCenterOffer>& CPlayerDataTradeCenterManager::TradeOffers() const {
    return data->TradeOffers.Collection;
}

const std::vector<std::string>& CPlayerDataTradeCenterManager::SeenOffers() const {
    return data->SeenOffers();
}

bool CPlayerDataTradeCenterManager::IsUnlocked() const {
    return facade->Progress->HasReached(CConfigStaticTradeCenter::UnlockLevel);
}

bool CPlayerDataTradeCenterManager::IsAnyOfferAvailable(FunctionRef<bool(const Offer&)> offerCondition) const {
    return FindItem(Offers(), offerCondition) || FindItem(TradeOffers(), offerCondition);
}

bool CPlayerDataTradeCenterManager::IsUnseenSpecialOffer(std::string_view analyticsId, const std::string& guid) const {
    return analyticsId.substr(0, analyticsId.find('_')) == SpecialTradeCoinsOffer && !Contains(SeenOffers(), guid);
}

int CPlayerDataTradeCenterManager::GetCountSpecialOffers() const {
    return static_cast<int>(std::ranges::count_if(
        Offers(), [&](const auto& offer) { return IsUnseenSpecialOffer(offer->AnalyticsId, offer->Guid); }));
}

bool CPlayerDataTradeCenterManager::IsAnyScrewBoxCanBuy() const {
    return std::ranges::any_of(Offers(), [&](const auto& offer) {
        return CConfigStatic::Rewards().ScrewBoxes.Contains(offer->Reward.RewardId) && offer->CanPurchase() &&
               facade->Currency->HaveCurrency(GetCurrencyPrice(*offer));
    });
}

SCurrency CPlayerDataTradeCenterManager::GetCurrencyPrice(const Offer& offer) const {
    return CConfigStatic::Regions().GetModifiedSpendCurrency(offer.Price.CurrencyPrice,
                                                             facade->Progress->LastRegionSeen());
}

SCurrency CPlayerDataTradeCenterManager::GetCurrencyReward(const Offer& offer) const {
    return CConfigStatic::Regions().GetModifiedCurrency(offer.Reward.Currency, facade->Progress->LastRegionSeen(),
                                                        false);
}

void CPlayerDataTradeCenterManager::BuyOffer(Offer& offer, RectTransform* particlesSource, bool isTradeOffer,
                                             ERegion region) {
    if (!TrySpendRequirements(offer)) {
        return;
    }
    if (offer.Price.ForAd) {
        facade->Ads->MarkUsed(EAdType::TradeCenter);
    }
    GrantReward(offer, particlesSource);
    offer.DecreaseRemainingPurchasesCount();
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClaimOfferFromTradeCenter, 1);
    CServerHitsExtensions::SendHit(CHitBuyFromTradeCenterRequest(offer.Guid, region, isTradeOffer),
                                   Bind(this, &CPlayerDataTradeCenterManager::OnBuyResponse));
    OnOfferClaimed.Invoke(offer);
}

bool CPlayerDataTradeCenterManager::TrySpendRequirements(const Offer& offer) {
    if (offer.Price.IsFreeOrForAd()) {
        return true;
    }
    if (const SCurrency price = GetCurrencyPrice(offer);
        offer.Price.IsCurrencyPrice() && facade->Currency->HaveCurrency(price)) {
        facade->Currency->SpendCurrency(price);
        CAudioController::Instance().PlayClipOnCurrencySpend(price.Id);
        return true;
    }
    if (const SMaterial price = offer.Price.MaterialPrice;
        offer.Price.IsMaterialPrice() && facade->Materials->HaveMaterial(price)) {
        facade->Materials->AddMaterial(price.Id, -price.Value);
        return true;
    }
    return false;
}

void CPlayerDataTradeCenterManager::GrantReward(const Offer& offer, RectTransform* particlesSource) {
    const CTradeCenterReward& reward = offer.Reward;
    if (reward.IsCurrencyReward()) {
        facade->Currency->AddCurrencyAmount(GetCurrencyReward(offer), particlesSource);
    }
    if (reward.IsMaterialReward()) {
        facade->Materials->AddMaterial(reward.Material.Id, reward.Material.Value, particlesSource);
    }
}

void CPlayerDataTradeCenterManager::OnBuyResponse(const CHitBuyFromTradeCenterResponse& response) {
    facade->QueuedRewards->HandlePurchase(response, true);
    data->UpdateOffer(*response.ModifiedOffer, response.IsTradeOffer, EPlayerDataType::Remote);
    if (const auto offer = data->GetOffer(response.ModifiedOffer->Guid, response.IsTradeOffer)) {
        SendAnalytics(*offer, response.IsTradeOffer);
    }
}

void CPlayerDataTradeCenterManager::SendAnalytics(const Offer& offer, bool isTradeOffer) const {
    const ETradeOfferTabId tab = isTradeOffer ? ETradeOfferTabId::Trade : ETradeOfferTabId::Shop;
    const auto report = [&](auto resource) {
        CAnalytics::BuyOfferTradeCenter(offer.AnalyticsId, tab, EnumName(resource.Id), resource.Value);
    };
    const bool isPaid = !offer.Price.IsFreeOrForAd();
    if (isTradeOffer) {
        report(offer.Reward.Currency);
    } else if (isPaid && offer.Price.IsCurrencyPrice()) {
        report(GetCurrencyPrice(offer));
    } else if (isPaid && offer.Price.IsMaterialPrice()) {
        report(offer.Price.MaterialPrice);
    } else {
        CAnalytics::BuyOfferTradeCenter(offer.AnalyticsId, tab);
    }
    if (offer.CanPurchase()) {
        CAnalytics::ShowOfferTradeCenter(offer.AnalyticsId, offer.Guid, tab, true);
    }
}

void CPlayerDataTradeCenterManager::SetSpecialOfferSeen(const std::string& dynamicOfferGuid) {
    data->SetSpecialOfferSeen(dynamicOfferGuid);
}

void CPlayerDataTradeCenterManager::RequestRevealSpecialOffer(const std::string& dynamicOfferGuid,
                                                              RectTransform* particlesSource) {
    facade->Currency->AddCurrencyAmount(CConfigStatic::TradeCenter().SeenCurrencyReward, particlesSource);
    facade->Progress->SetAllClearedSpecialOffers(facade->Progress->AllClearedSpecialOffers() + 1);
    SetSpecialOfferSeen(dynamicOfferGuid);
    const auto onAnswer = [this](CHitTraderOfferSeenResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        SyncSeenOffers(response.ClearedOffers);
        facade->Progress->SyncAllClearedSpecialOffers(response.AllClearedSpecialOffers);
    };
    CServerHitsExtensions::SendHit(CHitTraderOfferSeenRequest(CHitTradeOfferSeenRecord{dynamicOfferGuid}),
                                   Bind(this, onAnswer));
}

void CPlayerDataTradeCenterManager::SyncSeenOffers(const std::vector<std::string>& newSeenOffers) {
    for (const std::string& guid : newSeenOffers) {
        if (!Contains(SeenOffers(), guid)) {
            SetSpecialOfferSeen(guid);
        }
    }
}

void CPlayerDataTradeCenterManager::SyncData(const CTradeCenterDto& tradeCenterOffers) {
    data->SetData(tradeCenterOffers);
}

} // namespace tramvik
