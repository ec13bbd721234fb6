/*
 * Sells packs and passes for real money and, on each connect, fills the list of store products in
 * the player's state. A purchase runs through BuyStoreProduct: it tries the product as a pass,
 * grants the product's rewards and then has BookPayment compare the store id in the request with
 * the price and add the dollars to the spending sums. The listed ids and the checked ids both come
 * from StoreIdOf, so the two cannot drift apart.
 */
#include "sandbox/shop/RealMoney.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "platform/base/Lists.h"
#include "protocol/passes/PremiumPassDataDto.h"
#include "sandbox/passes/Passes.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

std::string StoreIdOf(EInAppPrice price) {
    return Format("tramvik.usd{0}", DollarsOf(price));
}

void ListStoreProducts(CTurn& turn) {
    // Cleared first, so that a second connect does not list the products twice.
    turn.state.InAppProducts.Products.clear();
    for (const EInAppPrice price : EnumValues<EInAppPrice>()) {
        // None is no price tier, so DollarsOf would find no number in its name.
        if (price != EInAppPrice::None) {
            turn.state.InAppProducts.Products.push_back({price, StoreIdOf(price)});
        }
    }
}

// Takes both a product of the skipItsProducts list and a remote value in one of the three exact
// spellings below. A missing key or another spelling, such as TRUE, leaves the product single.
bool IsDoubled(const CTurn& turn, EProductId product) {
    const auto& values = turn.player.account.remoteConfig;
    const auto boost = values.find(ERemoteConfigKey::ShopSkipitsBoostAB);
    return Contains(CConfigStaticStoreSortiment::skipItsProducts, product) && boost != values.end() &&
           (boost->second == "true" || boost->second == "True" || boost->second == "1");
}

/// The league pass is charged by its league, the rest by the product's own row.
EInAppPrice ChargedFor(const CTurn& turn, const CProductStore& product) {
    const bool isPlain = product.id == EProductId::LeaguePassPremium;
    if (!isPlain && product.id != EProductId::LeaguePassPremiumWithBonus) {
        return product.priceId;
    }
    // Needs a league with a league pass in the state. The row is chosen by the league the pass was
    // generated from, not by the player's current league.
    const CConfigStaticLeaguePassData& pass =
        RequireRow(CConfigStatic::LeaguePass().GetPass(turn.state.League->LeaguePass->LeagueFromWhichIsGenerated),
                   turn.state.League->LeaguePass->LeagueFromWhichIsGenerated);
    return isPlain ? pass.PriceNormal : pass.PricePremium;
}

const FeatureRegistration storeProducts({.name = "store products", .onConnect = ListStoreProducts});

} // namespace

// Cuts the first three letters off the tier's name and parses the rest: Usd5 gives 5, and
// StoreIdOf turns that into tramvik.usd5.
int DollarsOf(EInAppPrice price) {
    // A tier's name ends in its price.
    return std::stoi(Format("{0}", price).substr(std::string_view("Usd").size()));
}

void BookPayment(CTurn& turn, const CValidatePurchaseRequest& request, EInAppPrice price, EProductId product,
                 ESpendCurrencySource source, CValidatePurchaseResponse& response) {
    // The word can never equal a store id, since those begin with tramvik.usd, so a request
    // without purchase data is refused below.
    const std::string paidFor = request.GlobalPurchaseData ? request.GlobalPurchaseData->ProductId : "nothing";
    if (paidFor != StoreIdOf(price)) {
        throw CRefusal(Format("{0} costs {1}, and {2} was paid for", product, StoreIdOf(price), paidFor),
                       EErrorState::InvalidPurchaseValidation);
    }
    CPlayerPurchasesInfoDto& spent = turn.state.PurchasesInfo;
    // One payment counts in full toward all five sums.
    for (float* sum : {&spent.PurchasesInPastWeek, &spent.PurchasesInPastMonth, &spent.PurchasesInPast45Days,
                       &spent.PurchasesInPastQuarter, &spent.PurchasesTotal}) {
        *sum += static_cast<float>(DollarsOf(price));
    }
    response.ProductData = CProductDataDto{source, StoreIdOf(price), product, turn.state.Profile.IsTestPlayer};
}

void BuyStoreProduct(CTurn& turn, const CProductStore& product, const CValidatePurchaseRequest& request,
                     CValidatePurchaseResponse& response) {
    constexpr auto Source = ESpendCurrencySource::RealMoneyShop;
    // A product for which BuyPass returns nothing must bring rewards, or there is nothing to sell.
    // A pass that has rewards gets them in the loop below as well.
    if (const auto pass = BuyPass(turn, product.id)) {
        response.PremiumPassDataDto = *pass;
    } else if (product.rewards.empty()) {
        throw CRefusal(Format("{0} is not on sale", product.id), EErrorState::InvalidPurchaseValidation);
    }
    // A doubled product runs through its whole reward list twice, while its payment is booked
    // once.
    for (int times = IsDoubled(turn, product.id) ? 2 : 1; times > 0; --times) {
        for (const ERewardId reward : product.rewards) {
            Grant(turn, {reward, Source, request.OverrideRegion, product.id, request.RewardGenerationSeed});
        }
    }
    BookPayment(turn, request, ChargedFor(turn, product), product.id, Source, response);
}

} // namespace tramvik::sandbox
