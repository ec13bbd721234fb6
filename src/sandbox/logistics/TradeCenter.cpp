/*
 * Draws the trade center's offers for the day and handles purchases and the uncovering of special
 * offers. There are two lists: Offers sells goods for trade coins, apart from a free gift and one
 * for an ad, and TradeOffers pays trade coins for currencies and materials. Both use the same
 * offer type, with a reward, a price and a number of purchases left, so BuyOffer serves both. A
 * new day replaces the lists as a whole.
 */
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/logistics/ConfigStaticTradeCenter.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticRegions.h"
#include "protocol/logistics/TradeCenterHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/player/Draws.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "sandbox/warehouse/Warehouse.h"

#include <span>

namespace tramvik::sandbox {

namespace {

using Offer = CTradeCenterOfferDto;

/// The client covers an offer whose analytics id begins so, until the player taps it.
constexpr std::string_view SpecialOfferPrefix = "SpecTradeCoins_";
/// With more, the free trade would be out of sight when its tab opens, and the client does not scroll to it.
constexpr int ScrewTradesPerDay = 4;
// An upper limit: a player who can obtain fewer materials gets fewer trades.
constexpr int MaterialTradesPerDay = 4;
constexpr int AdPurchasesPerDay = 2;

/// Coins and screws are listed at their worth in the first region, and scaled by both ends.
struct SScrewRate {
    // Serves both directions: it is what the player gets in the shop, and what a trade takes. For
    // 60 common screws the shop asks 10 coins, and a trade pays 3.
    SCurrency screws;
    int buyingPrice;
    // Stays 0 for screws that cannot be traded in. Such a row must come after the first
    // ScrewTradesPerDay rows, because those become trades whatever their selling price.
    int sellingPrice = 0;
};

// clang-format off
constexpr SScrewRate ScrewRates[] = {
    {{ECurrency::CommonScrew,    60}, 10, 3},
    {{ECurrency::UncommonScrew,  45}, 12, 4},
    {{ECurrency::RareScrew,      30}, 15, 5},
    {{ECurrency::EpicScrew,      25}, 20, 6},
    {{ECurrency::LegendaryScrew, 20}, 30},
};

// A trade takes this amount of one material and pays these coins, so 80 of a raw material earn 2.
struct SMaterialRate {
    EObtainingDifficultyMaterial difficulty;
    int amount;
    int coins;
};

// DrawTradeOffers uses the row that it finds without a null check, so each difficulty that an
// obtainable material can have needs a row here.
constexpr SMaterialRate MaterialRates[] = {
    {EObtainingDifficultyMaterial::Raw,      80, 2},
    {EObtainingDifficultyMaterial::Easy,     50, 3},
    {EObtainingDifficultyMaterial::Medium,   40, 4},
    {EObtainingDifficultyMaterial::Hard,     30, 5},
    {EObtainingDifficultyMaterial::VeryHard, 30, 7},
};
// clang-format on

constexpr SCurrency TradeCoins(int amount) {
    return {ECurrency::TradeCoin, amount};
}

Offer MakeOffer(std::string analyticsId, CTradeCenterRewardDto reward, CTradeCenterPriceDto price, int purchases) {
    // The tag follows from the price, and being free comes before being for an ad. An offer that
    // needs another tag gets it afterwards.
    const auto tag = price.IsFree  ? ETradeCenterItemTag::FirstRewardFree
                     : price.ForAd ? ETradeCenterItemTag::FirstRewardForAd
                                   : ETradeCenterItemTag::None;
    return {.Reward = reward,
            .Price = price,
            .RemainingPurchasesCount = purchases,
            .Tag = tag,
            .Guid = CServerData::GetUid(),
            .AnalyticsId = std::move(analyticsId)};
}

/// What trade coins buy.
std::vector<Offer> DrawShopOffers() {
    using enum ETradeCenterBuyCategory;
    std::vector<Offer> offers;
    // Returns the stored offer, so that the caller can still change it. The reference must not be
    // kept, as the next addition may move the list.
    const auto add = [&](ETradeCenterBuyCategory category, Offer offer) -> Offer& {
        offer.BuyCategory = category;
        return offers.emplace_back(std::move(offer));
    };

    const SCurrency gift{ECurrency::SoftCurrency, 100};
    add(DailyOffer, MakeOffer("DailyFree", {.Currency = gift}, {.IsFree = true}, 1));
    add(DailyOffer, MakeOffer("DailyAd", {.Currency = gift}, {.ForAd = true}, AdPurchasesPerDay));
    // Draws the type first and then an item of it, so a type with many items is not favoured over
    // one with few.
    const auto itemType =
        DrawOne(std::array{ESpecialItemType::WarehouseIncreaseItem, ESpecialItemType::CityExpansionsItem,
                           ESpecialItemType::VehicleRepairItem, ESpecialItemType::BuildingUpgrade});
    const EMaterialId item = DrawOne(CConfigStatic::Materials().GetMaterialsBySpecialItemType(itemType))->MaterialId;
    // The prefix marks the offer as covered, and RevealTradeOffers checks for the same prefix. The
    // tag is set on the stored offer, since MakeOffer gives none for a price in coins.
    add(DailyOffer, MakeOffer(Format("{0}{1}", SpecialOfferPrefix, item), {.Material = {item, 1}},
                              {.CurrencyPrice = TradeCoins(12)}, 3))
        .Tag = ETradeCenterItemTag::BestDeal;
    add(DailyOffer, MakeOffer("Keys", {.Currency = {ECurrency::SoftKey, 25}}, {.CurrencyPrice = TradeCoins(15)}, 2));

    for (const SScrewRate& rate : ScrewRates) {
        add(Screws, MakeOffer(Format("Buy_{0}", rate.screws.Id), {.Currency = rate.screws},
                              {.CurrencyPrice = TradeCoins(rate.buyingPrice)}, 3));
    }
    for (const auto& [box, price] :
         {std::pair(ERewardId::ScrewBox, 20), std::pair(ERewardId::AdvancedScrewBox, 40),
          std::pair(ERewardId::VehicleBox, 60), std::pair(ERewardId::AdvancedVehicleBox, 120)}) {
        add(Boxes, MakeOffer(Format("Buy_{0}", box), {.RewardId = box}, {.CurrencyPrice = TradeCoins(price)}, 1));
    }
    return offers;
}

/// What earns trade coins.
std::vector<Offer> DrawTradeOffers(const CTurn& turn) {
    using enum ETradeCenterTradeCategory;
    std::vector<Offer> offers;
    const auto add = [&](ETradeCenterTradeCategory category, std::string id, int coins, CTradeCenterPriceDto price,
                         int purchases) {
        offers.push_back(MakeOffer(std::move(id), {.Currency = TradeCoins(coins)}, price, purchases));
        offers.back().TradeCategory = category;
    };

    add(Currencies, "TradeFree", 2, {.IsFree = true}, 1);
    add(Currencies, "TradeAd", 2, {.ForAd = true}, AdPurchasesPerDay);
    add(Currencies, "Sell_SoftCurrency", 3, {.CurrencyPrice = {ECurrency::SoftCurrency, 300}}, 3);
    add(Currencies, "Sell_HardCurrency", 15, {.CurrencyPrice = {ECurrency::HardCurrency, 20}}, 3);
    add(Currencies, "Sell_SoftKey", 5, {.CurrencyPrice = {ECurrency::SoftKey, 25}}, 3);
    // Takes the rows from the top, so the order of the table decides which screws can be traded.
    // With 4 trades and 5 rows, the legendary ones are left out.
    for (const SScrewRate& rate : std::span(ScrewRates).first(ScrewTradesPerDay)) {
        add(Screws, Format("Sell_{0}", rate.screws.Id), rate.sellingPrice, {.CurrencyPrice = rate.screws}, 3);
    }
    std::vector<EMaterialId> goods = ObtainableMaterials(turn, EObtainingDifficultyMaterial::All);
    // Each pass takes its material out of the list, so no material is offered twice. With 2
    // obtainable materials, the loop ends after 2 trades.
    for (int i = 0; i < MaterialTradesPerDay && !goods.empty(); ++i) {
        const EMaterialId good = DrawOne(goods);
        RemoveFirst(goods, good);
        const auto& rate =
            *FindBy(MaterialRates, &SMaterialRate::difficulty,
                    RequireRow(CConfigStatic::Materials().GetMaterial(good), good).ObtainingDifficultyMaterial);
        add(Materials, Format("Sell_{0}", good), rate.coins, {.MaterialPrice = {good, rate.amount}}, 2);
    }
    return offers;
}

/// Also below the trade center's level, which the player may reach during the day.
void DrawTradeCenter(CTurn& turn) {
    // Assigns a fresh value, which also empties SeenOffers and resets the purchases left. Nothing
    // carries over from the day before.
    turn.state.TradeCenter = {.Offers = DrawShopOffers(), .TradeOffers = DrawTradeOffers(turn)};
}

// An ad or a free offer costs nothing else. Otherwise both prices are passed on, though an offer
// sets one of them and leaves the other at its default. The currency is adjusted to the player's
// region, and the amount of material is not.
void PayForOffer(CTurn& turn, const CTradeCenterPriceDto& price) {
    if (price.ForAd) {
        PayWithAd(turn, EAdType::TradeCenter);
    } else if (!price.IsFree) {
        turn.Spend(
            CConfigStatic::Regions().GetModifiedSpendCurrency(price.CurrencyPrice, turn.state.Progress.LastRegionSeen),
            ESpendCurrencySource::TradeCenter);
        turn.Spend(price.MaterialPrice, ESpendMaterialSource::TradeCenter);
    }
}

void BuyOffer(CTurn& turn, const CHitBuyFromTradeCenterRequest& request, CHitBuyFromTradeCenterResponse& response) {
    turn.RequireLevel(CConfigStaticTradeCenter::UnlockLevel);
    CTradeCenterDto& center = turn.state.TradeCenter;
    // The flag in the request selects the list, so an id from the other list is not found.
    Offer& offer =
        RequireBy(request.IsTradeOffer ? center.TradeOffers : center.Offers, &Offer::Guid, request.Guid, "offer");
    // Compares the count before taking one off: with 1 left the purchase passes and leaves 0, and
    // the next one is refused.
    Require(offer.RemainingPurchasesCount-- > 0, "{0} is sold out", offer.AnalyticsId);
    PayForOffer(turn, offer.Price);

    // The currency, the material and the box below are handled one after another, though an offer
    // sets just one of them. The currency is adjusted to the region here, not when the offer is
    // drawn, so a region reached during the day counts.
    turn.Give(
        CConfigStatic::Regions().GetModifiedCurrency(offer.Reward.Currency, turn.state.Progress.LastRegionSeen, false),
        ESpendCurrencySource::TradeCenter);
    turn.Give(offer.Reward.Material, ESpendMaterialSource::TradeCenter);
    if (offer.Reward.RewardId != ERewardId::None) {
        Queue(turn, {offer.Reward.RewardId, ESpendCurrencySource::TradeCenter, request.OverrideRegion});
    }
    turn.Count(EChallengeId::ClaimOfferFromTradeCenter);
    // Copied after the count was lowered, so the answer shows the purchases that are left.
    response.ModifiedOffer = offer;
    response.IsTradeOffer = request.IsTradeOffer;
    AnswerPurchase(turn, response);
}

void RevealTradeOffers(CTurn& turn, const CHitTraderOfferSeenRequest& request, CHitTraderOfferSeenResponse& response) {
    turn.RequireLevel(CConfigStaticTradeCenter::UnlockLevel);
    CTradeCenterDto& center = turn.state.TradeCenter;
    for (const CHitTradeOfferSeenRecord& record : request.Records) {
        const Offer& offer = RequireBy(center.Offers, &Offer::Guid, record.OfferGuid, "offer");
        // The list grows within the loop, so an offer named twice in one request is refused the
        // second time, just like one uncovered earlier that day.
        Require(offer.AnalyticsId.starts_with(SpecialOfferPrefix) && !Contains(center.SeenOffers, offer.Guid),
                "{0} is not covered", offer.AnalyticsId);
        center.SeenOffers.push_back(offer.Guid);
        turn.Give(CConfigStatic::TradeCenter().SeenCurrencyReward, ESpendCurrencySource::RevealOffer);
        // Kept with the player's progress, so it goes on counting across days, while SeenOffers
        // starts empty with each draw.
        ++turn.state.Progress.AllClearedSpecialOffers;
    }
    response.AllClearedSpecialOffers = turn.state.Progress.AllClearedSpecialOffers;
    response.ClearedOffers = center.SeenOffers;
    response.ModifiedDataDto = turn.Changes();
}

void ServeTradeCenter(CRouter& router) {
    router.On(BuyOffer);
    router.On(RevealTradeOffers);
}

const FeatureRegistration tradeCenter({.name = "trade center", .serve = ServeTradeCenter, .onNewDay = DrawTradeCenter});

} // namespace

} // namespace tramvik::sandbox
