#pragma once

#include "engine/analytics/AnalyticsSink.h"
#include "protocol/ids/LiveEvent.h"

namespace tramvik {

/// Sends one leaderboard event at most once for a live event. Only the last live event is remembered.
class CLiveEventLeaderboardAnalytics {
public:
    CLiveEventLeaderboardAnalytics(IAnalyticsSink& bridge, std::string eventName)
        : analyticsBridge(bridge), eventName(std::move(eventName)) {}

    void TrySendEvent(ELiveEvent liveEvent, const CAnalyticsEventData& eventData) const;

private:
    std::string GetPrefsKey() const { return "Leaderboard_" + eventName; }

    IAnalyticsSink& analyticsBridge;
    std::string eventName;
};

} // namespace tramvik
