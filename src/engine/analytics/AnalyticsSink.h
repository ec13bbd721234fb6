#pragma once

#include "platform/base/OrderedMap.h"

#include <cstdint>
#include <string>
#include <variant>

namespace tramvik {

using CAnalyticsEventData = OrderedMap<std::string, std::variant<std::int64_t, double, std::string>>;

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
