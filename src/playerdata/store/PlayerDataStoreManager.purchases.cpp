#include "playerdata/store/PlayerDataStoreManager.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/contracts/ContractHits.h"
#include "protocol/ids/QuickOfferTrigger.h"
#include "protocol/passes/PremiumPassDataDto.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "services/store/InAppPurchases.h"

namespace tramvik {

namespace {

RectTransform* PlaceOf(size_t index, const SOfferGoods::Places& places) {
    return places.empty() ? nullptr : places[std::min(index, places.size() - 1)].Get();
}

/// When the building that the answer brings began its life; -1 without one.
std::int64_t BuildingChangeTime(const CValidatePurchaseResponse& answer) {
    const auto& changes = answer.ModifiedData;
    const bool hasBonus = changes && !changes->Buildings.empty() && !changes->Buildings.front().Item.Bonuses.empty();
    return hasBonus ? changes->Buildings.front().Item.Bonuses.front().LastChangeTime : -1;
}

/// Until when the server says that it has hired them.
std::optional<std::int64_t> ExpirationIn(const CValidatePurchaseResponse& answer, EDispatcher dispatcher) {
    if (!answer.ModifiedData || !answer.ModifiedData->Dispatchers) {
        return std::nullopt;
    }
    const auto& records = answer.ModifiedData->Dispatchers->Collection;
    const auto hired = std::ranges::find(records, dispatcher, &CDispatcherItemDto::Id);
    return hired != records.end() ? std::optional(hired->ExpirationTime) : std::nullopt;
}

EDynamicOfferType PromotionOf(EBattlePassType pass) {
    switch (pass) {
    case EBattlePassType::TransportPass:
        return EDynamicOfferType::SeasonPassPromotion;
    case EBattlePassType::EventPass:
        return EDynamicOfferType::LiveEventsPassPromotion;
    case EBattlePassType::LeaguePass:
        return EDynamicOfferType::LeaguePassPromotion;
    case EBattlePassType::StandaloneMiniGamePass:
        return EDynamicOfferType::StandaloneMiniGamesPassPromotion;
    default:
        return EDynamicOfferType::None;
    }
}

EShopVehiclePaymentType GetPaymentType(ECurrency currency) {
    switch (currency) {
    case ECurrency::HardCurrency:
        return EShopVehiclePaymentType::HardCurrency;
    case ECurrency::SoftKey:
        return EShopVehiclePaymentType::SoftKey;
    case ECurrency::HardKey:
        return EShopVehiclePaymentType::HardKey;
    default:
        return EShopVehiclePaymentType::Free;
    }
}

const CProductInternalStore& InternalProduct(EProductId product) {
    return dynamic_cast<const CProductInternalStore&>(*CConfigStatic::StoreSortiment().Products.At(product));
}

} // namespace

void CPlayerDataStoreManager::BuyOffer(const SOfferOrder& order) {
    const auto conclude = [this, order](CValidatePurchaseResponse& answer) { ConcludeOffer(order, answer); };
    const Offer& offer = *order.Offer;
    if (offer.Price.PriceId != EInAppPrice::None) {
        const ERegion region = order.VehicleRegion != ERegion::None ? order.VehicleRegion : offer.OverrideRegion;
        CInAppPurchases::Buy(
            SRealMoneyOrder::OfOffer(offer.OfferGuid, offer.Price.PriceId, region, order.Goods.BuildingSeed),
            *inAppPricer, Bind(this, conclude), order.OnFailed);
        return;
    }
    const SCurrency price = offer.Price.InGameCurrencyPrice;
    facade->Currency->SpendCurrency(price, order.PricePlace.Get());
    SendOffer(order, /*checksConsistency*/ price.Value > 0, /*lockScreen*/ true, Bind(this, conclude));
}

void CPlayerDataStoreManager::BuyOfferAtOnce(const SOfferOrder& order) {
    facade->Currency->SpendCurrency(order.Offer->Price.InGameCurrencyPrice, order.PricePlace.Get());
    HandOver(*order.Offer, order.Goods);
    MarkBought(*order.Offer);
    SendOffer(order, /*checksConsistency*/ true, /*lockScreen*/ false, order.OnBought);
}

void CPlayerDataStoreManager::RequestQuickOffer(EQuickOfferTrigger trigger, const std::string& contractId) {
    SendAndSync(*modifiedDataHandler, CHitGetContractQuickOfferRequest(trigger, contractId));
}

void CPlayerDataStoreManager::SendOffer(const SOfferOrder& order, bool checksConsistency, bool lockScreen,
                                        const Action<CValidatePurchaseResponse&>& onAnswer) {
    const auto answered = [this, onAnswer](CValidatePurchaseResponse& answer) {
        onAnswer(answer);
        facade->QueuedRewards->HandlePurchase(answer, true);
    };
    CServerHitsExtensions::SendHit(
        CValidatePurchaseRequest({EProductId::None, order.Offer->OfferGuid, EProductId::PopupOffers}, ERegion::None,
                                 checksConsistency, order.Goods.BuildingSeed),
        Bind(this, answered), lockScreen);
}

void CPlayerDataStoreManager::ConcludeOffer(const SOfferOrder& order, CValidatePurchaseResponse& answer) {
    const Offer& offer = *order.Offer;
    HireDispatchers(offer, answer);
    HandOver(offer, order.Goods);
    for (const ECityBuildingId building : offer.Buildings) {
        HandOverBuilding(building, order.Goods, BuildingChangeTime(answer));
    }
    order.OnGranted(answer);
    MarkBought(offer);
    order.OnBought(answer);
}

void CPlayerDataStoreManager::HandOver(const Offer& offer, const SOfferGoods& goods) {
    for (size_t i = 0; i < offer.Currencies.size(); ++i) {
        facade->Currency->AddCurrencyAmount(AmountOf(offer, offer.Currencies[i]), PlaceOf(i, goods.CurrencyPlaces));
    }
    for (size_t i = 0; i < offer.Materials.size(); ++i) {
        const auto& [material, amount] = offer.Materials[i];
        facade->Materials->AddMaterial(material, amount, PlaceOf(i, goods.MaterialPlaces));
    }
    const auto& miniGame = facade->StandaloneMiniGames->CurrentMiniGame;
    for (const CPlayerDataStandaloneMiniGameShopBoosterOffer& booster : offer.StandaloneMiniGameShopBoosters) {
        if (miniGame && booster.Id() != EStandaloneMiniGameBooster::None) {
            miniGame->OnBoosterActivated(booster);
        }
    }
}

std::vector<SCurrency> CPlayerDataStoreManager::CurrenciesOf(const Offer& offer) const {
    std::vector<SCurrency> currencies = offer.Currencies;
    for (SCurrency& currency : currencies) {
        currency = AmountOf(offer, currency);
    }
    return currencies;
}

SCurrency CPlayerDataStoreManager::AmountOf(const Offer& offer, SCurrency currency) const {
    switch (offer.Type) {
    case EDynamicOfferType::SmartGuy:
        return currency;
    case EDynamicOfferType::OnePlusOne:
    case EDynamicOfferType::PickOneOffer:
        return CConfigStatic::Regions().GetModifiedCurrency(currency, facade->Progress->LastRegionSeen(), true);
    default:
        return CConfigStatic::Regions().GetModifiedCurrency(currency, facade->Progress->HighestUnlockedRegion(), true);
    }
}

void CPlayerDataStoreManager::HandOverBuilding(ECityBuildingId building, const SOfferGoods& goods,
                                               std::int64_t changeTime) {
    CPlayerDataCityManager& city = *facade->City;
    RectTransform* place = goods.BuildingPlace.Get();
    // The answer to a payment has been applied by now, and it brought the building.
    if (city.GetBuilding(CServerData::GetNewGuidInt(goods.BuildingSeed))) {
        city.OnBuildingAddedToStash.Invoke(building, place);
    } else {
        city.AddBuilding(building, goods.BuildingSeed, place, changeTime);
    }
}

void CPlayerDataStoreManager::HireDispatchers(const Offer& offer, const CValidatePurchaseResponse& answer) {
    for (const SDispatcherReward& dispatcher : offer.Dispatchers) {
        if (const auto until = ExpirationIn(answer, dispatcher.Id)) {
            facade->Dispatchers->AddBoughtDispatcherAbsoluteTime(dispatcher.Id, *until,
                                                                 EDispatcherPaymentType::RealMoney);
        }
    }
}

void CPlayerDataStoreManager::MarkBought(const Offer& offer) {
    // Of those the player picks one.
    SetDynamicOfferBought(offer.OfferGuid, /*doNotNotify*/ false,
                          /*deleteImmediate*/ offer.Type == EDynamicOfferType::PickOneOffer);
}

void CPlayerDataStoreManager::BuyProduct(EProductId product, RectTransform* priceSource, RectTransform* goodsSource) {
    const CProductInternalStore& row = InternalProduct(product);
    const bool isForAd = row.adPrice != EAdType::None;
    if (isForAd) {
        facade->Ads->MarkUsed(row.adPrice);
    }
    facade->Currency->SpendCurrency(row.price, priceSource);
    HandOver(row, isForAd ? EDispatcherPaymentType::Ad : EDispatcherPaymentType::HardCurrency, row.price.Value,
             goodsSource);
    const auto onAnswer = [this](CValidatePurchaseResponse& answer) {
        facade->QueuedRewards->HandlePurchase(answer, true);
    };
    CServerHitsExtensions::SendHit(CValidatePurchaseRequest({product, std::nullopt, product}, ERegion::None, true, -1),
                                   Bind(this, onAnswer));
}

void CPlayerDataStoreManager::BuyProductForMoney(EProductId product, EInAppPrice price, RectTransform* goodsSource,
                                                 Action<> onPaid, Action<> onFailed) {
    const auto onGranted = [this, product, source = Ref(goodsSource), onPaid](CValidatePurchaseResponse& answer) {
        onPaid();
        if (const auto& premium = answer.PremiumPassDataDto) {
            if (CPassRewardsAdapterBase* pass = CPassRewardsAdapterBase::Find(*facade, premium->BattlePassType)) {
                pass->GrantPremium(premium->TransportPassExtraPremiumEnabled, source.Get());
            }
            if (const auto promotion = GetFirstDynamicOfferByType(PromotionOf(premium->BattlePassType))) {
                SetDynamicOfferBought(promotion->First().OfferGuid, /*doNotNotify*/ false, /*deleteImmediate*/ true);
            }
        }
        HandOver(*CConfigStatic::StoreSortiment().Products.At(product), EDispatcherPaymentType::RealMoney, 0,
                 source.Get(), &answer);
    };
    CInAppPurchases::Buy(SRealMoneyOrder::OfProduct(product, price), *inAppPricer, Bind(this, onGranted),
                         std::move(onFailed));
}

void CPlayerDataStoreManager::HandOver(const CProductBase& product, EDispatcherPaymentType payment, int price,
                                       RectTransform* source, const CValidatePurchaseResponse* answer) {
    for (const ERewardId reward : product.rewards) {
        const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
        if (!bundle) {
            continue;
        }
        for (const CDispatcherReward& dispatcher : bundle->dispatchers) {
            Hire(dispatcher, payment, price, answer);
        }
        for (const SCurrencyReward& currency : bundle->reward) {
            facade->Currency->AddCurrencyAmount(RewardAmount(product.id, currency), source);
        }
    }
}

void CPlayerDataStoreManager::Hire(const CDispatcherReward& dispatcher, EDispatcherPaymentType payment, int price,
                                   const CValidatePurchaseResponse* answer) {
    constexpr std::int64_t SecondsInAMinute = 60;
    CPlayerDataDispatchersManager& dispatchers = *facade->Dispatchers;
    const EDispatcher id = dispatcher.dispatcherId;
    if (dispatcher.durationInMinutes == CDispatcherReward::Permanent) {
        dispatchers.AddBoughtDispatcherPermanent(id, payment, price);
    } else if (const auto until = answer ? ExpirationIn(*answer, id) : std::nullopt) {
        dispatchers.AddBoughtDispatcherAbsoluteTime(id, *until, payment, price);
    } else {
        dispatchers.AddBoughtDispatcherTemporary(id, dispatcher.durationInMinutes * SecondsInAMinute, payment, price);
    }
}

SCurrency CPlayerDataStoreManager::RewardAmount(EProductId product, const SCurrencyReward& currency) const {
    SCurrency amount = currency.GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), false);
    amount.Value *= IsDoubled(product) ? 2 : 1;
    return amount;
}

bool CPlayerDataStoreManager::IsDoubled(EProductId product) {
    return Contains(CConfigStaticStoreSortiment::skipItsProducts, product) &&
           CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::ShopSkipitsBoostAB)->BoolValue;
}

void CPlayerDataStoreManager::RequestServerProduct(EProductId product, ERegion region) {
    const CProductInternalStore& row = InternalProduct(product);
    const ECurrency currency = row.price.Id;
    if (currency != ECurrency::None) {
        facade->Currency->SpendCurrency(row.price);
    }
    if (currency == ECurrency::SoftKey || currency == ECurrency::HardKey) {
        facade->Progress->SetAllCratesOpenedByKeyCount(facade->Progress->AllCratesOpenedByKeyCount() + 1,
                                                       EPlayerDataType::Local);
    }
    CAnalytics::BuyShopVehiclesCrate(row.rewards.at(0), GetPaymentType(currency), region, row.price.Value);

    const auto onAnswer = [this](CValidatePurchaseResponse& answer) {
        facade->Progress->SetAllCratesOpenedByKeyCount(answer.AllCratesOpenedByKeyCount, EPlayerDataType::Remote);
        facade->QueuedRewards->HandlePurchase(answer, true);
    };
    CServerHitsExtensions::SendHit(
        CValidatePurchaseRequest({product, std::nullopt, product}, region, currency != ECurrency::None, -1),
        Bind(this, onAnswer));
}

void CPlayerDataStoreManager::UpdateServerScrewBox(bool adSeen, ERegion region) {
    if (adSeen) {
        NextAvailableScrewBoxTime().LocalValue =
            CBaseGameShortcut::EpochTime() + CConfigStaticRewards::DelayBetweenScrewBoxesInSecs;
    }
    UpdateScrewBoxState(adSeen ? EScrewBoxState::OnCooldown : EScrewBoxState::ForAd, EPlayerDataType::Local);

    const auto onAnswer = [this](CClaimScrewBoxResponse& answer) {
        SyncScrewBox(*answer.ScrewBoxData);
        if (answer.ModifiedTasksComplement) {
            facade->Challenges->Update(answer.ModifiedTasksComplement->ActiveChallenges, EPlayerDataType::Remote);
        }
        facade->QueuedRewards->HandlePurchase(answer, true);
    };
    CServerHitsExtensions::SendHit(CClaimScrewBoxRequest(EProductId::ScrewBox), Bind(this, onAnswer));
    CAnalytics::BuyShopVehiclesCrate(ERewardId::ScrewBox,
                                     adSeen ? EShopVehiclePaymentType::RewardedVideo : EShopVehiclePaymentType::Free,
                                     region, 0);
}

void CPlayerDataStoreManager::SyncScrewBox(const CStoreScrewBoxDto& box) {
    NextAvailableScrewBoxTime().UpdateValue(box.NextAvailableTime, EPlayerDataType::All);
    RefreshScrewBoxCooldown();
    // A rest ends on both sides by itself, maybe before this answer has come.
    const bool hasRested =
        box.State == EScrewBoxState::OnCooldown && CBaseGameShortcut::EpochTime() >= box.NextAvailableTime;
    UpdateScrewBoxState(hasRested ? EScrewBoxState::Free : box.State, EPlayerDataType::Remote);
}

std::vector<SCurrency> CPlayerDataStoreManager::GetPackCurrencies(ESpecialRewardPack id, int day) const {
    std::vector<SCurrency> currencies;
    const CConfigStaticRewards& rewards = CConfigStatic::Rewards();
    for (const ERewardId reward : rewards.GetSpecialRewardPack(id)->RewardIds.at(static_cast<size_t>(day)).RewardIds) {
        if (const auto* bundle = rewards[reward].As<CRewardConstant>()) {
            for (const SCurrencyReward& currency : bundle->reward) {
                currencies.push_back(currency.GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), true));
            }
        }
    }
    return currencies;
}

void CPlayerDataStoreManager::ClaimSpecialPack(ESpecialRewardPack id, const SOfferGoods::Places& places,
                                               Action<> onAnswer) {
    const auto pack = GetPack(id);
    const CHitClaimSpecialRewardPackRequest request(id, ERegion::None);
    pack->ClaimedIndex.LocalValue += 1;
    pack->LastClaimTime = request.ClientTime;
    const std::vector<SCurrency> currencies = GetPackCurrencies(id, pack->ClaimedIndex.LocalValue);
    for (size_t i = 0; i < currencies.size(); ++i) {
        facade->Currency->AddCurrencyAmount(currencies[i], PlaceOf(i, places));
    }
    const auto answered = [this, pack, onAnswer](CHitClaimSpecialRewardPackResponse& answer) {
        pack->ClaimedIndex.ServerValue = answer.ClaimedIndex;
        onAnswer();
        facade->QueuedRewards->HandlePurchase(answer, true);
        if (answer.PackId == ESpecialRewardPack::WelcomeBack) {
            CAnalytics::WelcomeBackPackClaim(answer.ClaimedIndex + 1);
        } else {
            CAnalytics::LuckyDayPackClaim(answer.ClaimedIndex + 1);
        }
    };
    CServerHitsExtensions::SendHit(request, Bind(this, answered));
    OnDynamicOffersChanged.Invoke(-1);
}

} // namespace tramvik
