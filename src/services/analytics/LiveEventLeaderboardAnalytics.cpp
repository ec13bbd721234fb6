/*
 * Sends an event when its live event differs from the one stored under the event's name, so the
 * sequence A, A, B, A sends three times.
 */
#include "services/analytics/LiveEventLeaderboardAnalytics.h"

#include "engine/settings/PlayerPrefsX.h"

namespace tramvik {

void CLiveEventLeaderboardAnalytics::TrySendEvent(ELiveEvent liveEvent, const CAnalyticsEventData& eventData) const {
    if (CPlayerPrefsX::GetInt(GetPrefsKey()) != ToUnderlying(liveEvent)) {
        analyticsBridge.SendData(eventName, eventData, true);
        CPlayerPrefsX::SetInt(GetPrefsKey(), ToUnderlying(liveEvent));
    }
}

} // namespace tramvik
