/*
 * Supplies the game's default values and decides which source a read comes from: a value pinned by
 * `CConfigRemoteConfig`, then a fetched one, then the default. The constructor fills the defaults,
 * so reads work before any fetch. The overrides wrap the base class's fetching with timing for
 * analytics, and hold back activation and the completion event while `CConfigRemoteConfig` is
 * enabled. `GetRemoteConfigDto` gathers the values in force for the server.
 */
#include "services/remoteconfig/RemoteConfigTramvik.h"

#include "platform/base/DeviceClock.h"
#include "protocol/account/ConnectionDataDto.h"
#include "services/analytics/Analytics.h"
#include "services/outside/ServiceSettings.h"
#include "services/remoteconfig/ConfigRemoteConfig.h"

namespace tramvik {

namespace {

// Each key listed here needs a row in `InitDefaultKeys`, because `GetRemoteConfigDto` reads its
// value without a null check.
constexpr ERemoteConfigKey KeysToSendToServer[] = {
    ERemoteConfigKey::PredictionChurn,          ERemoteConfigKey::DispatcherSpeedUpPrice,
    ERemoteConfigKey::TransportPassExtraTokens, ERemoteConfigKey::RepairItemsRewardedAdsTimeAB,
    ERemoteConfigKey::EventBuildingPriceAB,     ERemoteConfigKey::ShopSkipitsBoostAB,
    ERemoteConfigKey::BuyMaterialItemAb,        ERemoteConfigKey::BuySpecialMaterialItemAb,
};

std::int64_t MillisecondsSince(TimeSpan uptime) {
    return (DeviceClock::Uptime() - uptime).TotalMilliseconds();
}

} // namespace

CRemoteConfigTramvik::CRemoteConfigTramvik() {
    InitDefaultKeys();
}

// The defaults are texts, and `CRemoteConfigValue` derives the numbers: "15" reads as 15 and as
// 0.15, while "false" is stored as "0". A text such as the community page's address leaves the
// integer at 0, so it is of use only as a string.
void CRemoteConfigTramvik::InitDefaultKeys() {
    using enum ERemoteConfigKey;
    const std::string& communityPage = CServiceSettings::Instance().CommunityPageUrl;
    // clang-format off
    const CDefaultRemoteConfigKey rows[] = {
        // id                               service key                                 default
        {ComingSoon,                        "coming_soon_text",                         "Data error"},
        {FacebookURL,                       "facebook_url",                             communityPage},
        {RateUsAB,                          "abtest_showrateus",                        "1"},
        {BattlePassRewardAB,                "abtest_battlepassreward",                  "1"},
        {LuckyWheelVariantAB,               "abtest_luckywheel_variant",                "0"},
        {NoMicroPackAB,                     "abtest_shop_hardcurrency_nomicropack",     "0"},
        {PredictionChurn,                   "prediction_churn",                         "false"},
        {UxImprovementClickButtons,         "abtest_uximprovement_clickbuttons",        "3"},
        {DispatcherSpeedUpPrice,            "abtest_dispatcherspeedup_powexponent",     "15"},
        {TransportPassExtraPriceAB,         "abtest_battlepassextra_price",             "0"},
        {TransportPassExtraTokens,          "abtest_battlepassextra_tokens",            "2000"},
        {DevazDubbing,                      "abtest_devaz_dubbing",                     "0"},
        {DevazVisual,                       "abtest_devaz_visual",                      "0"},
        {EventBuildingVisualAB,             "abtest_eventbuilding_visual",              "1"},
        {RibbonVisualAB,                    "abtest_ribbon_visual",                     "0"},
        {DailyBuildingVisualAB,             "abtest_dailybuilding_visual",              "1"},
        {RepairItemsRewardedAdsTimeAB,      "abtest_repairitem_rewardedtime",           "0"},
        {EventBuildingPriceAB,              "abtest_eventbuilding_price",               "0"},
        {PopUpOfferVisualAB,                "abtest_popupoffer_visual",                 "0"},
        {ContractsNavigationLevelAB,        "abtest_contractsnavigation_maxlevel",      "6"},
        {QuickBuyHardCurrencyAB,            "abtest_quickbuy_hardcurrency",             "0"},
        {ShopSkipitsBoostAB,                "abtest_shop_skipitsboost",                 "0"},
        {GoToButtonAB,                      "abtest_goto_button",                       "0"},
        {ShowHcBuyButtonSpecialItemAB,      "abtest_buymaterial_hardcurrency",          "0"},
        {DeliverNegotiationAdvisorHint,     "abtest_delivernegotiationadvisor_hint",    "0"},
        {BuyMaterialItemAb,                 "abtest_buymaterialitem_price",             "0"},
        {BuySpecialMaterialItemAb,          "abtest_buyspecialmaterialitem_price",      "0"},
        {CanPulseDeleteContractButton,      "abtest_canpulsedeletecontractbutton",      "false"},
        {ShowCityHallBonusInSeasonPassMenu, "abtest_showcityhallbonusinseasonpassmenu", "false"},
    };
    // clang-format on
    for (const CDefaultRemoteConfigKey& row : rows) {
        AddKey(row);
    }
}

Nullable<CRemoteConfigValue> CRemoteConfigTramvik::GetValue(ERemoteConfigKey key) const {
    const Nullable<CRemoteConfigValue> pinned = CConfigRemoteConfig::Instance().GetValue(key);
    // A pinned value hides both the fetched one and the default; a key that is not pinned falls
    // through to the base class.
    return pinned ? pinned : CFirebaseRemoteConfigBase::GetValue(key);
}

Routine CRemoteConfigTramvik::TryFetch() {
    const TimeSpan start = DeviceClock::Uptime();
    // The base routine calls the virtual `Fetch`, so one attempt yields two reports: one from
    // `Fetch` when the service answers, and the one below for the whole attempt, activation
    // included. On a timeout the one below carries Pending.
    co_await CFirebaseRemoteConfigBase::TryFetch();
    CAnalytics::RemoteConfigFetchStatus(LastTryFetchStatus(), MillisecondsSince(start));
}

void CRemoteConfigTramvik::Fetch(Action<ELastFetchStatus> onDone) {
    // The start is captured by value, since the answer may come long after this call has returned.
    // The time is therefore right even for an answer that `TryFetch` has stopped waiting for.
    CFirebaseRemoteConfigBase::Fetch(Unowned([onDone, start = DeviceClock::Uptime()](ELastFetchStatus status) {
        CAnalytics::RemoteConfigFetchStatusNoBlock(status, MillisecondsSince(start));
        onDone(status);
    }));
}

void CRemoteConfigTramvik::ActivateFetchedData() {
    // While `CConfigRemoteConfig` is enabled, the fetched table, the activation time and both
    // activation events stay untouched, even after a successful fetch.
    if (!CConfigRemoteConfig::Instance().IsEnabled()) {
        CFirebaseRemoteConfigBase::ActivateFetchedData();
    }
}

void CRemoteConfigTramvik::CallOnFetchComplete() {
    // Only the event is held back: the status is still recorded, and the caller of `Fetch` is
    // still called back.
    if (!CConfigRemoteConfig::Instance().IsEnabled()) {
        CFirebaseRemoteConfigBase::CallOnFetchComplete();
    }
}

CRemoteConfigDto CRemoteConfigTramvik::GetRemoteConfigDto() const {
    CRemoteConfigDto report;
    for (const ERemoteConfigKey key : KeysToSendToServer) {
        // This goes through the override above, so the server is told of pinned values too, just
        // as the client uses them.
        report.Records.push_back({key, GetValue(key)->StringValue});
    }
    // -1 tells the server that no fetched data has been activated, so the records hold defaults or
    // pinned values.
    report.LastDataActivationTime = LastDataActivationTime() ? LastDataActivationTime()->UnixSeconds() : -1;
    return report;
}

} // namespace tramvik
