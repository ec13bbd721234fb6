/*
 * Declares the attribution component that fills in the base's empty handlers and adds a static
 * entry point for ad revenue.
 */
#pragma once

#include "services/attribution/AppsFlyerBase.h"

namespace tramvik {

/// Passes attribution on to analytics, and ad revenue on to attribution.
class CAppsFlyerZT final : public CAppsFlyerBase {
public:
    // Static, so ad code can report revenue without holding the component.
    static void LogAdImpression(const std::string& monetizationNetwork, const std::string& mediationNetwork,
                                double revenue, const std::string& currency, const std::string& country,
                                const std::string& adUnit, const std::string& encryptedCpm);

private:
    // Private, since only the base's queued actions need to reach these handlers, through its
    // virtual methods.
    void OnConversionDataSuccess(const JsonValue& data) override;
    void OnConversionDataFail(const std::string& error) override;
    void OnAppOpenAttribution(const JsonValue& data) override;
    void OnAppOpenAttributionFailure(const std::string& error) override;
};

} // namespace tramvik
