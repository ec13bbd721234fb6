/*
 * Passes each analytics call on to a list of providers, and drops checked events when the user
 * does not count. Init must come first, as it sets both the list and the validity flag.
 * InitializeProviders then walks the list through callbacks, and the flag reaches the providers
 * only once the last one has called back.
 */
#include "services/analytics/AnalyticsBridge.h"

#include "engine/logging/Debug.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

CAnalyticsBridge& CAnalyticsBridge::Init(std::vector<std::shared_ptr<IAnalyticsProvider>> all) {
    providers = std::move(all);
    isUserValid = IsValidAndroid();
    return *this;
}

void CAnalyticsBridge::InitializeProviders() {
    InitializeFrom(0);
}

// Each provider's callback starts the next index, so one that never calls back holds up the rest.
// With two providers the indexes run 0, 1, 2, and 2 ends the chain; an empty list ends at once.
void CAnalyticsBridge::InitializeFrom(std::size_t index) {
    if (index == providers.size()) {
        SetUserIsValid(isUserValid);
        return;
    }
    providers[index]->Initialize(Bind(this, [this, index] { InitializeFrom(index + 1); }));
}

void CAnalyticsBridge::SendData(const std::string& eventName, const CAnalyticsEventData& eventData,
                                bool checkUserValidity) {
    // Without the check, even an event with an empty name goes out.
    if (checkUserValidity && !IsValid(eventName)) {
        return;
    }
    for (const auto& provider : providers) {
        provider->SendData(eventName, eventData);
    }
}

void CAnalyticsBridge::SetUserIsValid(bool state) {
    isUserValid = state;
    for (const auto& provider : providers) {
        provider->SetUserIsValid(state);
    }
}

void CAnalyticsBridge::SetUserId(const std::string& userId) {
    if (userId.empty()) {
        return;
    }
    for (const auto& provider : providers) {
        provider->SetUserId(userId);
    }
}

void CAnalyticsBridge::SetUserProperty(const std::string& key, const std::string& value) {
    for (const auto& provider : providers) {
        provider->SetUserProperty(key, value);
    }
}

bool CAnalyticsBridge::IsValid(const std::string& eventName) const {
    if (isUserValid && eventName.empty()) {
        CDebug::LogError("An analytics event without a name is not sent");
        return false;
    }
    return isUserValid;
}

// Without a device service the answer is false.
bool CAnalyticsBridge::IsValidAndroid() {
    return Outside().device && Outside().device->InstallerName() == StoreInstallerName;
}

} // namespace tramvik
