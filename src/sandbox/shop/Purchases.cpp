#include <span>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "sandbox/shop/Offers.h"
#include "sandbox/shop/RealMoney.h"

namespace tramvik::sandbox {

namespace {

std::span<const CDispatcherReward> DispatchersIn(ERewardId reward) {
    const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    return bundle ? std::span<const CDispatcherReward>(bundle->dispatchers) : std::span<const CDispatcherReward>();
}

/// The same dispatcher is sold for cash and for money, and the store may take its time.
void RequireNotHired(const CTurn& turn, ERewardId reward) {
    for (const CDispatcherReward& hired : DispatchersIn(reward)) {
        Require(hired.durationInMinutes != CDispatcherReward::Permanent || !OwnsDispatcher(turn, hired.dispatcherId),
                "{0} is hired", hired.dispatcherId);
    }
}

void RequireOnSale(const CTurn& turn, ERewardId reward) {
    using Shop = CConfigStaticStoreSortiment;
    constexpr std::pair<ERewardId, int> CrateLevels[] = {
        {ERewardId::AdvancedScrewBox, Shop::SCREWS_UNLOCK_LEVEL},
        {ERewardId::AdvancedVehicleBox, Shop::ADVANCED_VEHICLE_BOX_UNLOCK_LEVEL},
        {ERewardId::PremiumVehicleBox, Shop::PREMIUM_VEHICLE_BOX_UNLOCK_LEVEL},
    };
    if (const auto* crate = FindBy(CrateLevels, &std::pair<ERewardId, int>::first, reward)) {
        turn.RequireLevel(crate->second);
    }
    for (const CDispatcherReward& hired : DispatchersIn(reward)) {
        turn.RequireLevel(RequireRow(CConfigStatic::Dispatchers()[hired.dispatcherId], hired.dispatcherId).unlockLevel);
    }
    RequireNotHired(turn, reward);
}

/// A product that is paid with a game currency or an advert.
void BuyInternalProduct(CTurn& turn, const CProductInternalStore& product, const CValidatePurchaseRequest& request) {
    Require(product.price.Value > 0 || product.adPrice != EAdType::None, "{0} is not for sale", product.id);
    if (product.adPrice != EAdType::None) {
        PayWithAd(turn, product.adPrice);
    }
    turn.Spend(product.price, product.spendCurrencySource);
    if (product.price.Id == ECurrency::SoftKey || product.price.Id == ECurrency::HardKey) {
        ++turn.state.Progress.AllCratesOpenedByKeyCount;
    }
    for (const ERewardId reward : product.rewards) {
        RequireOnSale(turn, reward);
        Grant(turn,
              {reward, product.spendCurrencySource, request.OverrideRegion, product.id, request.RewardGenerationSeed});
    }
}

void SellProductOrOffer(CTurn& turn, const CValidatePurchaseRequest& request, CValidatePurchaseResponse& response) {
    const auto* row = CConfigStatic::StoreSortiment().Products.Find(request.AppPurchaseData.ProductId);
    const auto* internal = row ? (*row)->As<CProductInternalStore>() : nullptr;
    const auto* forMoney = row ? (*row)->As<CProductStore>() : nullptr;
    if (request.AppPurchaseData.DynamicOfferId) {
        BuyOffer(turn, request, response);
    } else if (internal) {
        BuyInternalProduct(turn, *internal, request);
    } else if (forMoney) {
        for (const ERewardId reward : forMoney->rewards) {
            RequireNotHired(turn, reward);
        }
        BuyStoreProduct(turn, *forMoney, request, response);
    } else {
        throw CRefusal("there is no such product", EErrorState::InvalidPurchaseValidation);
    }
}

/// A payment that comes again, because its answer was lost, gets nothing more.
void HonourPayment(CTurn& turn, const CValidatePurchaseRequest& request, CValidatePurchaseResponse& response) {
    const std::string& transaction = request.GlobalPurchaseData->TransactionId;
    if (Contains(turn.player.events.paymentsGranted, transaction)) {
        return;
    }
    try {
        SellProductOrOffer(turn, request, response);
    } catch (const CRefusal& refusal) {
        // This error tells the client that asking again is no use.
        throw CRefusal(refusal.what(), EErrorState::InvalidPurchaseValidation);
    }
    turn.player.events.paymentsGranted.push_back(transaction);
}

/// Every payment renews it.
void GrantPremiumSupport(CTurn& turn) {
    constexpr float SpendingForPremiumSupport = 50;
    constexpr std::int64_t PremiumSupportTime = 30 * CServerData::SecondsPerDay;
    if (turn.state.PurchasesInfo.PurchasesTotal >= SpendingForPremiumSupport) {
        CPremiumSupportEligibilityDto& support = turn.state.Profile.PremiumSupport.Ensure();
        support.IsEligible = true;
        support.EndTime = turn.Time() + PremiumSupportTime;
    }
}

void Purchase(CTurn& turn, const CValidatePurchaseRequest& request, CValidatePurchaseResponse& response) {
    if (request.GlobalPurchaseData) {
        HonourPayment(turn, request, response);
        GrantPremiumSupport(turn);
    } else {
        SellProductOrOffer(turn, request, response);
    }
    response.AllCratesOpenedByKeyCount = turn.state.Progress.AllCratesOpenedByKeyCount;
    response.PurchasesInfo = turn.state.PurchasesInfo;
    response.PremiumSupportEligibility = turn.state.Profile.PremiumSupport;
    AnswerPurchase(turn, response);
}

void ExchangeCurrency(CTurn& turn, const CHitCurrencyExchangeRequest& request, CHitCurrencyExchangeResponse& response) {
    Require(request.Amount > 0, "{0} is no amount", request.Amount);
    turn.SpendHard(CConfigStatic::Rewards().GetExchangeHardCurrencyPrice(request.Amount, turn.Region()),
                   ESpendCurrencySource::CurrencyExchange);
    turn.Give({ECurrency::SoftCurrency, request.Amount}, ESpendCurrencySource::CurrencyExchange);
    response.ModifiedData = turn.Changes();
}

void ServePurchases(CRouter& router) {
    router.On(Purchase);
    router.On(ExchangeCurrency);
}

const FeatureRegistration purchases({.name = "purchases", .serve = ServePurchases});

} // namespace

} // namespace tramvik::sandbox
