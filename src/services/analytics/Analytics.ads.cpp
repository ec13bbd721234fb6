/*
 * Turns ad, attribution, rating and redeem-code happenings into named analytics events. Each
 * method is a single step without state: it builds the parameters and hands them to
 * CAnalyticsEvent, through ToAll or ToService. Impressions and finished rewarded videos are also
 * passed to AppsFlyer by a call of their own. Several free texts go through ClampText first, and
 * optional values may stay absent.
 */
#include "services/analytics/Analytics.h"

#include "services/analytics/AnalyticsEvent.h"
#include "services/attribution/AppsFlyerZT.h"
#include "services/outside/AdServices.h"

namespace tramvik {

namespace {

// Keeps a missing text missing, so that it can be told from an empty one.
std::optional<std::string> ClampUnlessNull(const std::optional<std::string>& text) {
    return text ? std::optional(CAnalytics::ClampText(*text)) : std::nullopt;
}

} // namespace

void CAnalytics::AdImpression(Text adPlatform, const SAdInfo& ad, Text currencyCode) {
    // The revenue is passed on as it came, so an impression without a known value differs here
    // from one worth 0.
    CAnalyticsEvent::ToAll("AdImpression", {{"AdPlatform", adPlatform},
                                            {"AdSource", ad.AdNetwork},
                                            {"AdUnitName", ad.AdUnit},
                                            {"AdFormat", ad.InstanceName},
                                            {"AdCurrency", currencyCode},
                                            {"AdValue", ad.Revenue},
                                            {"Ab", ad.Ab},
                                            {"Precision", ad.Precision}});
    // AppsFlyer gets a plain number, so missing revenue becomes 0 in this call. It also receives
    // the country and the encrypted CPM, which the event above leaves out.
    CAppsFlyerZT::LogAdImpression(ad.AdNetwork, std::string(adPlatform), ad.Revenue.value_or(0),
                                  std::string(currencyCode), ad.Country, ad.AdUnit, ad.EncryptedCpm);
}

void CAnalytics::FinishRewardedVideo(ERewardedVideoSource source) {
    // Both reports share this text, so their placements always agree. A rewarded ad that carries
    // no game tag arrives with the source None.
    const std::string placement = ToString(source);
    CAnalyticsEvent::ToAll("FinishRewardedVideo", {{"Placement", placement}});
    LogAppsFlyer("FinishRewardedVideo", {{"Placement", placement}});
}

void CAnalytics::SendAdReady(int elapsedSeconds) {
    CAnalyticsEvent::ToService("AdReady", {{"InfoValue", elapsedSeconds}});
}

// The revenue may be -1, which the mediation provider sends when no impression revenue is known
// for the ad on screen. Sums over this value must leave those clicks out.
void CAnalytics::AdClicked(ERewardedVideoSource source, double revenue) {
    CAnalyticsEvent::ToAll("AdClicked", {{"InfoValue", source}, {"InfoValue2", revenue}});
}

// The key is the analytics one from FailureKeysOf, which separates a missing callback from a
// failure although the player reads the same message. Network and instance can be absent, for
// example when the timer ended the play.
void CAnalytics::AdsFailInfo(Text key, ERewardedVideoSource source, const std::optional<std::string>& errorData,
                             const std::optional<std::string>& adNetwork,
                             const std::optional<std::string>& instanceName) {
    CAnalyticsEvent::ToAll("AdsFailInfo", {{"InfoValue", key},
                                           {"InfoValue2", source},
                                           {"ad_source", adNetwork},
                                           {"ad_format", instanceName},
                                           {"ErrorData", ClampUnlessNull(errorData)}});
}

void CAnalytics::SetActiveAdProcessing(bool state) {
    CAnalyticsEvent::ToService("SetActiveAdProcessing", {{"State", state}});
}

// Marks a play that was closed early but had run for at least 30 seconds, and so was settled as
// Success. Such a play can also be counted in FinishRewardedVideo, so the two events overlap.
void CAnalytics::OnClosedAdCommandMarkedAsSuccess() {
    CAnalyticsEvent::ToAll("OnClosedAdCommandMarkedAsSuccess");
}

// The counterpart for plays reported as failed. No AdsFailInfo goes out for them, because their
// result was already Success when it was examined.
void CAnalytics::OnFailedAdCommandMarkedAsSuccess() {
    CAnalyticsEvent::ToAll("OnFailedAdCommandMarkedAsSuccess");
}

void CAnalytics::AppsFlyerConversion(const SConversionData& data) {
    // Only the campaign name is clamped; the other fields go out as they were received.
    CAnalyticsEvent::ToAll("AppsFlyerConversion", {{"Status", data.Status},
                                                   {"Campaign", ClampUnlessNull(data.Campaign)},
                                                   {"CampaignIid", data.CampaignId},
                                                   {"TrafficAdset", data.TrafficAdset},
                                                   {"TrafficAdsetId", data.TrafficAdsetId},
                                                   {"InstallTime", data.InstallTime},
                                                   {"Channel", data.Channel},
                                                   {"MediaSource", data.MediaSource}});
}

void CAnalytics::AppsFlyerConversionFail(Text error) {
    CAnalyticsEvent::ToAll("AppsFlyerConversionFail", {{"InfoValue", ClampText(error)}});
}

void CAnalytics::AppsFlyerAttribution(Text json) {
    CAnalyticsEvent::ToAll("AppsFlyerAttribution", {{"InfoValue", ClampText(json)}});
}

void CAnalytics::AppsFlyerAttributionFail(Text error) {
    CAnalyticsEvent::ToAll("AppsFlyerAttributionFail", {{"InfoValue", error}});
}

// The trigger is sent under the same key as in RateUsYes, so prompts and acceptances can be
// compared for each trigger.
void CAnalytics::ShowRateUs(Text trigger) {
    CAnalyticsEvent::ToAll("ShowRateUs", {{"Value", trigger}});
}

void CAnalytics::RateUsYes(Text trigger) {
    CAnalyticsEvent::ToAll("RateUsYes", {{"Value", trigger}});
}

void CAnalytics::UseRedeemCode(Text codeName) {
    CAnalyticsEvent::ToAll("UseRedeemCode", {{"InfoValue", codeName}});
}

} // namespace tramvik
