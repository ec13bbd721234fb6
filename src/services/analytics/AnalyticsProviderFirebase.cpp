/*
 * Forwards analytics to the cloud service, with events gated by the result of an asynchronous
 * dependency check. Until it answers, events queue up; afterwards they are sent if the status is
 * Available and dropped otherwise. User id, collection state and user properties skip this gate
 * and need only the service to exist.
 */
#include "services/analytics/AnalyticsProviderFirebase.h"

#include "platform/base/Format.h"
#include "services/outside/Outside.h"

#include <utility>

namespace tramvik {

void CAnalyticsProviderFirebase::Initialize(Action<> onDone) {
    if (DependencyStatus) {
        onDone();
        return;
    }
    Outside().cloud->CheckAndFixDependencies(Bind(this, [this, onDone](EDependencyStatus status) {
        // The status must be set before the queue is flushed, or SendData would put every event
        // back into it.
        DependencyStatus = status;
        SendDeferred();
        onDone();
    }));
}

void CAnalyticsProviderFirebase::SendData(const std::string& eventName, const CAnalyticsEventData& eventData) {
    if (!DependencyStatus) {
        // The queue stores a copy, because the caller's data may be a shared set that is refilled.
        dataWaitingToInitialize.push_back({eventName, eventData});
    } else if (DependencyStatus == EDependencyStatus::Available) {
        DoSendData(eventName, eventData);
    }
}

void CAnalyticsProviderFirebase::SendDeferred() {
    // The queue is emptied before the loop, so nothing is added to the list being walked.
    for (const SDeferredSend& send : std::exchange(dataWaitingToInitialize, {})) {
        SendData(send.eventName, send.eventData);
    }
}

// Takes the data by value, since turning doubles into text must not alter the caller's set.
void CAnalyticsProviderFirebase::DoSendData(const std::string& eventName, CAnalyticsEventData eventData) {
    for (auto& [name, value] : eventData) {
        if (const double* number = std::get_if<double>(&value)) {
            value = ToString(*number);
        }
    }
    if (const auto& service = Outside().analytics) {
        service->LogEvent(eventName, eventData);
    }
}

void CAnalyticsProviderFirebase::SetUserId(const std::string& userId) {
    if (const auto& service = Outside().analytics) {
        service->SetUserId(userId);
    }
}

void CAnalyticsProviderFirebase::SetUserIsValid(bool state) {
    if (const auto& service = Outside().analytics) {
        service->SetCollectionEnabled(state);
    }
}

void CAnalyticsProviderFirebase::SetUserProperty(const std::string& key, const std::string& value) {
    if (const auto& service = Outside().analytics) {
        service->SetUserProperty(key, value);
    }
}

} // namespace tramvik
