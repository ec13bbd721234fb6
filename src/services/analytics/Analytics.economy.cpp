/*
 * Reports what players are offered, buy, earn and spend, along with the conversion milestones.
 * Many of the methods are one call to CAnalyticsEvent, and the PricedOffer helpers keep the
 * parameter names of the offers alike. RecordOfferView holds some offer views to one for each
 * server day by storing the day in the preferences, so that limit survives a restart.
 * ConversionTracker sends a milestone both to the attribution service and to CAnalyticsEvent.
 * BuyDispatcher also feeds the tutorial follow-up, which depends on how far the first tutorial has
 * come.
 */
#include "services/analytics/Analytics.h"

#include "config/buildings/CityBuildingType.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "engine/logging/Debug.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/Strings.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/DynamicOfferType.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/ids/SpendMaterialSource.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "services/analytics/AnalyticsEvent.h"

namespace tramvik {

namespace {

// Takes the name of the id parameter from the caller, because ShowDeliveryNegotiationBoosterOffer
// sends the id as AnalyticsId while the other priced offers use OfferAnalyticsId. The product id
// is sent even when the caller left it at its zero value.
CAnalyticsEvent::Parameters PricedOffer(const char* idName, std::string_view analyticsId, const SProductPrice& price) {
    return {{idName, analyticsId},
            {"ProductId", price.ProductId},
            {"ProductPrice", price.Price},
            {"ProductCurrencyCode", price.CurrencyCode}};
}

CAnalyticsEvent::Parameters PricedOffer(std::string_view analyticsId, const SProductPrice& price) {
    return PricedOffer("OfferAnalyticsId", analyticsId, price);
}

// For offers paid in a game currency. The id keeps the name OfferAnalyticsId, so these events can
// be matched with the real-money ones, but there are no product fields.
CAnalyticsEvent::Parameters PricedOffer(std::string_view analyticsId, ECurrency currency, int amount) {
    return {{"OfferAnalyticsId", analyticsId}, {"CurrencyType", currency}, {"CurrencyAmount", amount}};
}

/// Records a view of the offer, unless one has been recorded on this server day.
bool RecordOfferView(std::string_view key, bool ignoreLastSeenTime) {
    // The day is known by the server's refresh time and not by the device clock. The server time
    // must therefore be available before any offer view is recorded.
    const std::int64_t today = CServerHits::Current().ServerTime->DayRefreshTime;
    const std::optional<std::int64_t> lastSeen = ParseLong(CPlayerPrefsX::GetString(key));
    // With 1000 stored and a refresh time of 1000, the offer was already seen today and nothing is
    // recorded. Once the refresh time moves to 2000, the view counts again. A key with no readable
    // number counts as not seen.
    if (!ignoreLastSeenTime && lastSeen && *lastSeen >= today) {
        return false;
    }
    // Also written when the last view was ignored, so a forced view uses up the day for the
    // ordinary calls that follow.
    CPlayerPrefsX::SetString(key, ToString(today));
    return true;
}

// An empty name means that offers of this type have no steps to claim. TreasureJourneyClaim tests
// for it before sending anything.
std::string_view StepClaimEventName(EDynamicOfferType dealType) {
    switch (dealType) {
    case EDynamicOfferType::TreasureJourney:
        return "TreasureJourneyClaim";
    case EDynamicOfferType::ChainDeal:
        return "ChainDealClaim";
    case EDynamicOfferType::InfinityOffer:
        return "InfinityOfferClaim";
    default:
        return {};
    }
}

} // namespace

// A rejected milestone is logged as an error and reaches neither destination.
void CAnalytics::ConversionTracker(EConversionTracker milestone) {
    // The check for a defined value matters because the event name is built from the enum member,
    // and a number cast to the enum may have none.
    if (milestone == EConversionTracker::None || !IsDefined(milestone)) {
        CDebug::LogError(Format("There is no milestone {0}, so analytics are not told", milestone));
        return;
    }
    // BuyStarterPack gives F_BuyStarterPack, so renaming an enum member renames the event in the
    // reports.
    const std::string name = Format("F_{0}", milestone);
    LogAppsFlyer(name);
    CAnalyticsEvent::ToService(name);
}

void CAnalytics::BuyFirstStarterPack() {
    ConversionTracker(EConversionTracker::BuyStarterPack);
}

// Has no event of its own: the view is sent as ShowShopSpecialOffer. The daily limit is keyed by
// the analytics id here, so offers sharing that id also share the limit.
void CAnalytics::ShowOfferMiniGame(Text analyticsId, float price, Text currencyCode) {
    if (RecordOfferView(analyticsId, false)) {
        ShowShopSpecialOffer(analyticsId, {.Price = price, .CurrencyCode = std::string(currencyCode)});
    }
}

void CAnalytics::ShowDeliveryNegotiationBoosterOffer(Text offerGuid, Text analyticsId, const SProductPrice& price,
                                                     bool ignoreLastSeenTime) {
    // The limit is keyed by the GUID and not by the analytics id, so two offers with the same
    // analytics id but different GUIDs are counted separately.
    if (RecordOfferView(offerGuid, ignoreLastSeenTime)) {
        CAnalyticsEvent::ToAll("ShowDeliveryNegotiationBoosterOffer", PricedOffer("AnalyticsId", analyticsId, price));
    }
}

void CAnalytics::ShowOfferTradeCenter(Text analyticsId, Text offerGuid, ETradeOfferTabId tab, bool ignoreLastSeenTime) {
    // Uses the same kind of key as ShowDeliveryNegotiationBoosterOffer. A GUID passed to both
    // methods would share one stored day.
    if (RecordOfferView(offerGuid, ignoreLastSeenTime)) {
        CAnalyticsEvent::ToAll("ShowOfferTradeCenter", {{"AnalyticsId", analyticsId}, {"OfferTab", tab}});
    }
}

void CAnalytics::BuyOfferTradeCenter(Text analyticsId, ETradeOfferTabId tab, Text resource, int amount) {
    CAnalyticsEvent::Parameters parameters{{"AnalyticsId", analyticsId}};
    // Resource and Value are sent together or not at all. Without a resource name the amount is
    // ignored, even if it is not zero.
    if (!resource.empty()) {
        parameters.emplace_back("Resource", resource);
        parameters.emplace_back("Value", amount);
    }
    parameters.emplace_back("OfferTab", tab);
    CAnalyticsEvent::ToAll("BuyOfferTradeCenter", parameters);
}

// One method serves three kinds of offer, and the type of the deal picks the event name.
// ChainDeal, for example, is sent as ChainDealClaim.
void CAnalytics::TreasureJourneyClaim(EDynamicOfferType dealType, Text analyticsId, int step, float productPrice,
                                      Text currencyCode) {
    const Text name = StepClaimEventName(dealType);
    // Another type is logged as an error and sends nothing, so a new kind of step offer has to be
    // added to StepClaimEventName first.
    if (name.empty()) {
        CDebug::LogError(Format("Offers of type {0} have no steps, so analytics are not told", dealType));
        return;
    }
    CAnalyticsEvent::Parameters parameters{{"Step", step}, {"ID", analyticsId}};
    // The currency code decides whether there is a price. A price given without a code is left
    // out.
    if (!currencyCode.empty()) {
        parameters.emplace_back("ProductPrice", productPrice);
        parameters.emplace_back("ProductCurrencyCode", currencyCode);
    }
    CAnalyticsEvent::ToAll(name, parameters);
}

void CAnalytics::BuyDispatcher(EDispatcher dispatcher, EDispatcherType type, std::int64_t duration,
                               EDispatcherPaymentType payment, int hardCurrencyPrice) {
    CAnalyticsEvent::ToAll("BuyDispatcher", {{"Dispatcher", dispatcher},
                                             {"Type", type},
                                             {"Duration", duration},
                                             {"PaymentType", payment},
                                             {"HCPrice", ToString(hardCurrencyPrice)}});
    // May send a second event, but only while the last step of the first tutorial is one of the
    // two that TutorialFollowUp looks for.
    TutorialFollowUp("GetDispatcherJacob");
}

// Sends at most the first currency, the first material and the first crate, so further entries in
// those lists do not show in the event. Compensation is the exception and is sent whole.
void CAnalytics::LeagueShopPurchase(int price, std::span<const SCurrency> currencies,
                                    std::span<const SMaterial> materials, std::span<const ERewardId> crates,
                                    std::span<const SCurrency> compensation) {
    CAnalyticsEvent::Parameters parameters{{"ProductPrice", price}};
    // Taking the front of an empty span is undefined, so each list is tested first. An empty list
    // leaves its parameter out instead of sending a blank.
    if (!currencies.empty()) {
        parameters.emplace_back("Currency", currencies.front());
    }
    if (!materials.empty()) {
        parameters.emplace_back("Item", materials.front());
    }
    if (!crates.empty()) {
        parameters.emplace_back("Crate", crates.front());
    }
    if (!compensation.empty()) {
        // The separator also follows the last entry: two amounts A and B are sent as "A, B, ".
        // Reports that split the text have to expect that ending.
        parameters.emplace_back("CrateCompensation", Join(", ", compensation) + ", ");
    }
    CAnalyticsEvent::ToAll("LeagueShopPurchase", parameters);
}

void CAnalytics::CurrencyChanged(ECurrency currency, int total, int change, ESpendCurrencySource source,
                                 ERewardId sourceReward) {
    CAnalyticsEvent::ToAll("CurrencyChanged", {{"Currency", currency},
                                               {"ValueChange", change},
                                               {"TotalValue", total},
                                               {"Source", source},
                                               {"SourceReward", sourceReward}});
}

void CAnalytics::MaterialChanged(EMaterialId material, int total, int change, ESpendMaterialSource source) {
    CAnalyticsEvent::ToAll(
        "MaterialChanged",
        {{"Material", material}, {"ValueChange", change}, {"TotalValue", total}, {"Source", source}});
}

void CAnalytics::SpendRealMoney(const SPurchaseData& purchase) {
    // StoreId carries the product id text of the purchase, and the level is sent as text, as in
    // the LevelUp event.
    CAnalyticsEvent::ToAll("SpendRealMoney", {{"StoreId", purchase.ProductId},
                                              {"PlayerLevel", ToString(purchase.PlayerLevel)},
                                              {"Region", purchase.Region},
                                              {"Source", purchase.SpendMoneySource}});
}

void CAnalytics::ShowNewPopupOffer(Text analyticsId, const SProductPrice& price) {
    CAnalyticsEvent::ToAll("ShowNewPopupOffer", PricedOffer(analyticsId, price));
}

void CAnalytics::ShowShopSpecialOffer(Text analyticsId, const SProductPrice& price) {
    CAnalyticsEvent::ToAll("ShowShopSpecialOffer", PricedOffer(analyticsId, price));
}

void CAnalytics::BuyNewPopupOffer(Text analyticsId, const SProductPrice& price) {
    // The event has a capital U in PopUp, unlike the method and unlike ShowNewPopupOffer.
    CAnalyticsEvent::ToAll("BuyNewPopUpOffer", PricedOffer(analyticsId, price));
}

// Shares its event name with BuyNewPopupOffer. The reports tell them apart by the parameters,
// which are CurrencyType and CurrencyAmount here and the product fields there.
void CAnalytics::BuyNewPopupOfferForInternalCurrency(Text analyticsId, ECurrency currency, int amount) {
    CAnalyticsEvent::ToAll("BuyNewPopUpOffer", PricedOffer(analyticsId, currency, amount));
}

void CAnalytics::BuyShopSpecialOffer(Text analyticsId, const SProductPrice& price) {
    CAnalyticsEvent::ToAll("BuyShopSpecialOffer", PricedOffer(analyticsId, price));
}

// Shares the event BuyShopSpecialOffer with the real-money method in the same way.
void CAnalytics::BuyShopSpecialOfferForInternalCurrency(Text analyticsId, ECurrency currency, int amount) {
    CAnalyticsEvent::ToAll("BuyShopSpecialOffer", PricedOffer(analyticsId, currency, amount));
}

void CAnalytics::ClickthroughShopSpecialOffer(Text analyticsId) {
    CAnalyticsEvent::ToAll("ClickthroughShopSpecialOffer", {{"OfferAnalyticsId", analyticsId}});
}

void CAnalytics::ClickthroughNewPopUpOffer(Text analyticsId) {
    CAnalyticsEvent::ToAll("ClickthroughNewPopUpOffer", {{"OfferAnalyticsId", analyticsId}});
}

// The caller has no product id to give, so ProductId goes out as its zero value.
void CAnalytics::BuyHammerBoostersOffer(Text analyticsId, float price, Text currencyCode) {
    CAnalyticsEvent::ToAll("BuyHammerBoostersOffer",
                           PricedOffer(analyticsId, {.Price = price, .CurrencyCode = std::string(currencyCode)}));
}

void CAnalytics::BuyDeliveryNegotiationBooster(Text analyticsId, ECurrency currency, int amount) {
    CAnalyticsEvent::ToAll("BuyDeliveryNegotiationBooster", PricedOffer(analyticsId, currency, amount));
}

void CAnalytics::BuyDeliveryNegotiationBooster(Text analyticsId, const SProductPrice& price) {
    CAnalyticsEvent::ToAll("BuyDeliveryNegotiationBooster", PricedOffer(analyticsId, price));
}

// The name has the F_ prefix of the milestones, but it does not pass through ConversionTracker and
// so does not reach the attribution service.
void CAnalytics::ConversionViewOffer(int seconds, Text tabName) {
    CAnalyticsEvent::ToService("F_ViewOffer", {{"ViewTime", seconds}, {"InfoValue", tabName}});
}

// Besides the separate parameters, the crate is joined with the payment type and with the region,
// so that a report can group by either pair through a single value: crate A paid with B gives A_B.
void CAnalytics::BuyShopVehiclesCrate(ERewardId crate, EShopVehiclePaymentType payment, ERegion region, int price) {
    CAnalyticsEvent::ToAll("BuyShopVehiclesCrate", {{"Crate", crate},
                                                    {"PaymentType", payment},
                                                    {"Region", region},
                                                    {"InfoValue", Format("{0}_{1}", crate, payment)},
                                                    {"InfoValue2", Format("{0}_{1}", crate, region)},
                                                    {"ProductPrice", price}});
}

void CAnalytics::OpenCrate(ERewardId crate, EOpenCrateSource source, ERegion region) {
    CAnalyticsEvent::ToAll("OpenCrate", {{"Crate", crate}, {"Source", source}, {"Region", region}});
}

void CAnalytics::MultiSpinCrate(ERewardId crate, ERegion region, int spins, ECurrency currency, int amount) {
    CAnalyticsEvent::ToAll(
        "MultiSpinCrate",
        {{"Crate", crate}, {"Region", region}, {"Spins", spins}, {"Currency", currency}, {"Value", ToString(amount)}});
}

void CAnalytics::ShowPremiumBuilding(ECityBuildingId building, int hardCurrencyPrice, ECityBuildingType type) {
    CAnalyticsEvent::ToAll("ShowPremiumBuilding",
                           {{"InfoValue", building}, {"Value", hardCurrencyPrice}, {"Type", type}});
}

void CAnalytics::BuyDailyBuildingPremiumOffer(ECityBuildingId building, int hardCurrencyPrice, ECityBuildingType type) {
    CAnalyticsEvent::ToAll("BuyDailyBuildingPremiumOffer",
                           {{"InfoValue", building}, {"Value", hardCurrencyPrice}, {"Type", type}});
}

void CAnalytics::WelcomeBackPackGenerated(Text day, std::int64_t secondsOfInactivity) {
    CAnalyticsEvent::ToAll("WelcomeBackPackGenerated", {{"InfoValue", day}, {"TimeOfInactivity", secondsOfInactivity}});
}

// The day is turned into text so that InfoValue has the same type as in WelcomeBackPackGenerated,
// where the day already arrives as text.
void CAnalytics::WelcomeBackPackClaim(int day) {
    CAnalyticsEvent::ToAll("WelcomeBackPackClaim", {{"InfoValue", ToString(day)}});
}

void CAnalytics::LuckyDayPackClaim(int day) {
    CAnalyticsEvent::ToAll("LuckyDayPackClaim", {{"InfoValue", ToString(day)}});
}

} // namespace tramvik
