/*
 * Turns the attribution answers into analytics events and sends ad revenue the other way, to the
 * attribution service. The base class calls the handlers from its main-thread actions. Conversion
 * data is split into named fields, while app-open data is passed on whole as JSON text.
 */
#include "services/attribution/AppsFlyerZT.h"

#include "platform/json/JsonValue.h"
#include "services/analytics/Analytics.h"
#include "services/outside/AdServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

/// Empty for a missing entry, and null for one that is null.
std::optional<std::string> ConversionEntry(const JsonValue& data, std::string_view key) {
    const JsonValue* entry = data.Find(key);
    if (!entry) {
        return "";
    }
    if (entry->IsNull()) {
        return std::nullopt;
    }
    // A string gives its plain text; a value of another type falls back to its JSON text, so the
    // number 12 becomes "12".
    return entry->AsString().value_or(entry->ToString());
}

} // namespace

void CAppsFlyerZT::OnConversionDataSuccess(const JsonValue& data) {
    // Each key is looked up on its own, so a partial answer still sends the event, with the gaps
    // as empty text.
    CAnalytics::AppsFlyerConversion({
        .Status = ConversionEntry(data, "af_status"),
        .Campaign = ConversionEntry(data, "campaign"),
        .CampaignId = ConversionEntry(data, "campaign_id"),
        .TrafficAdset = ConversionEntry(data, "traffic_adset"),
        .TrafficAdsetId = ConversionEntry(data, "traffic_adset_id"),
        .InstallTime = ConversionEntry(data, "install_time"),
        .Channel = ConversionEntry(data, "af_channel"),
        .MediaSource = ConversionEntry(data, "media_source"),
    });
}

void CAppsFlyerZT::OnConversionDataFail(const std::string& error) {
    CAnalytics::AppsFlyerConversionFail(error);
}

void CAppsFlyerZT::OnAppOpenAttribution(const JsonValue& data) {
    CAnalytics::AppsFlyerAttribution(data.ToString());
}

void CAppsFlyerZT::OnAppOpenAttributionFailure(const std::string& error) {
    CAnalytics::AppsFlyerAttributionFail(error);
}

void CAppsFlyerZT::LogAdImpression(const std::string& monetizationNetwork, const std::string& mediationNetwork,
                                   double revenue, const std::string& currency, const std::string& country,
                                   const std::string& adUnit, const std::string& encryptedCpm) {
    // Can be called without an instance or a finished Init, so the service is tested first;
    // without one the impression is dropped.
    if (const auto& service = Outside().attribution) {
        service->LogAdRevenue(monetizationNetwork, mediationNetwork, revenue, currency,
                              {{"country", country}, {"ad_unit", adUnit}, {"ecpm_payload", encryptedCpm}});
    }
}

} // namespace tramvik
