/*
 * Turns a list of named parameters into event data and hands it to the bridge, either for all
 * providers or for the Firebase one, with the validity check on.
 */
#include "services/analytics/AnalyticsEvent.h"

#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsBridge.h"
#include "services/analytics/AnalyticsProviderFirebase.h"

namespace tramvik {

void CAnalyticsEvent::ToAll(std::string_view name, const Parameters& parameters) {
    CAnalytics::Bridge().SendData(std::string(name), Data(parameters), true);
}

void CAnalyticsEvent::ToService(std::string_view name, const Parameters& parameters) {
    CAnalytics::Bridge().SendData<CAnalyticsProviderFirebase>(std::string(name), Data(parameters), true);
}

// The reference outlives the call but its contents do not, so a receiver that keeps an event must
// copy it.
const CAnalyticsEventData& CAnalyticsEvent::Data(const Parameters& parameters) {
    static CAnalyticsEventData eventData;
    eventData.Clear();
    for (const SAnalyticsParameter& parameter : parameters) {
        eventData.Add(parameter.name, parameter.value);
    }
    return eventData;
}

} // namespace tramvik
