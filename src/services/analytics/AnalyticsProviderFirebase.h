#pragma once

#include "services/analytics/AnalyticsProvider.h"
#include "services/outside/CloudServices.h"

#include <optional>
#include <vector>

namespace tramvik {

/// Talks to the cloud analytics service, and holds events back until that is ready. Main thread only.
class CAnalyticsProviderFirebase final : public Trackable, public IAnalyticsProvider {
public:
    void Initialize(Action<> onDone) override;
    void SetUserId(const std::string& userId) override;
    void SetUserIsValid(bool state) override;
    void SendData(const std::string& eventName, const CAnalyticsEventData& eventData) override;
    void SetUserProperty(const std::string& key, const std::string& value) override;

    /// Empty until the service has answered.
    std::optional<EDependencyStatus> DependencyStatus;

private:
    struct SDeferredSend {
        std::string eventName;
        CAnalyticsEventData eventData;
    };

    void SendDeferred();
    static void DoSendData(const std::string& eventName, CAnalyticsEventData eventData);

    std::vector<SDeferredSend> dataWaitingToInitialize;
};

} // namespace tramvik
