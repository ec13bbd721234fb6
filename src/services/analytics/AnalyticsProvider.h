#pragma once

#include "engine/analytics/AnalyticsSink.h"
#include "platform/base/Callback.h"

#include <string>

namespace tramvik {

/// One destination of analytics.
class IAnalyticsProvider {
public:
    virtual ~IAnalyticsProvider() = default;

    /// Calls back when its start-up has ended, successfully or not.
    virtual void Initialize(Action<> onDone) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    /// Switches collection on or off.
    virtual void SetUserIsValid(bool state) = 0;
    virtual void SendData(const std::string& eventName, const CAnalyticsEventData& eventData) = 0;
    virtual void SetUserProperty(const std::string& key, const std::string& value) = 0;
};

} // namespace tramvik
