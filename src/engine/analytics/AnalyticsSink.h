#pragma once

#include "platform/base/OrderedMap.h"

#include <string>
#include <variant>

namespace tramvik {

/// The first alternative is a parameter that is present without a value.
using CAnalyticsValue = std::variant<std::monostate, int, double, std::string>;
using CAnalyticsEventData = OrderedMap<std::string, CAnalyticsValue>;

/// How the engine reaches the game's analytics bridge.
class IAnalyticsSink {
public:
    /// With `checkUserValidity`, nothing is sent for a user who does not count for analytics.
    virtual void SendData(const std::string& eventName, const CAnalyticsEventData& eventData,
                          bool checkUserValidity) = 0;

protected:
    virtual ~IAnalyticsSink() = default;
};

} // namespace tramvik
