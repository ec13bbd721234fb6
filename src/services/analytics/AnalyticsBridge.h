#pragma once

#include "platform/base/Trackable.h"
#include "services/analytics/AnalyticsProvider.h"

#include <memory>
#include <vector>

namespace tramvik {

/// Fans events out to the providers, for users who count: those who installed from the store and are not testers.
class CAnalyticsBridge final : public Trackable, public IAnalyticsSink {
public:
    CAnalyticsBridge& Init(std::vector<std::shared_ptr<IAnalyticsProvider>> all);
    /// Starts them one after another, then tells them whether the user counts.
    void InitializeProviders();

    void SendData(const std::string& eventName, const CAnalyticsEventData& eventData, bool checkUserValidity) override;

    /// Sends to the first provider of one type only.
    template <class TProvider>
    void SendData(const std::string& eventName, const CAnalyticsEventData& eventData, bool checkUserValidity) {
        if (checkUserValidity && !IsValid(eventName)) {
            return;
        }
        if (TProvider* provider = GetProvider<TProvider>()) {
            provider->SendData(eventName, eventData);
        }
    }

    template <class TProvider> TProvider* GetProvider() const {
        for (const auto& provider : providers) {
            if (auto* found = dynamic_cast<TProvider*>(provider.get())) {
                return found;
            }
        }
        return nullptr;
    }

    void SetUserIsValid(bool state);
    void SetUserId(const std::string& userId);
    void SetUserProperty(const std::string& key, const std::string& value);

    bool IsValid(const std::string& eventName) const;
    static bool IsValid() { return IsValidAndroid(); }
    static bool IsValidAndroid();

private:
    void InitializeFrom(std::size_t index);

    std::vector<std::shared_ptr<IAnalyticsProvider>> providers;
    bool isUserValid = false;
};

} // namespace tramvik
