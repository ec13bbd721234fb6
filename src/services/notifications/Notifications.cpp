/*
 * Holds the notification providers and passes calls on to them. Scheduling picks one provider by
 * its exact runtime type, while cancelling everything and focus changes go to each in the order
 * they were added. Problems with the lookup are logged and not thrown.
 */
#include "services/notifications/Notifications.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"

#include <algorithm>

namespace tramvik {

CNotifications::CNotifications(const Providers& providers) {
    for (const auto& provider : providers) {
        AddNotificationProvider(provider);
    }
}

void CNotifications::AddNotificationProvider(std::shared_ptr<CNotificationProvider> provider) {
    // The type is read through a reference because that gives the object's dynamic type; the
    // pointer must not be null.
    const CNotificationProvider& added = *provider;
    if (FindProvider(typeid(added))) {
        // The provider added first stays, and the new one is dropped.
        CDebug::LogError(Format("There already is a notification provider of type {0}", typeid(added).name()));
        return;
    }
    notificationProviders.push_back(std::move(provider));
}

CNotificationProvider* CNotifications::FindProvider(const std::type_info& type) const {
    for (const auto& held : notificationProviders) {
        // Only an exact match counts, so a derived provider is not found under its base class.
        if (CNotificationProvider& provider = *held; typeid(provider) == type) {
            return &provider;
        }
    }
    return nullptr;
}

bool CNotifications::NotificationsPermitted() const {
    // One permitted provider is enough; with no providers the answer is false.
    return std::ranges::any_of(notificationProviders, &CNotificationProvider::NotificationsPermissed);
}

Routine CNotifications::RequestPermission() {
    if (NotificationsPermitted()) {
        co_return;
    }
    // Walks a copy, because a provider added while the routine is suspended could reallocate the
    // list. The copied pointers also keep the providers alive during the wait.
    for (const auto& provider : Providers(notificationProviders)) {
        if (!provider->NotificationsPermissed()) {
            co_await provider->RequestPermission();
        }
    }
}

void CNotifications::SetNotificationAt(const std::type_info& type, const CNotificationDataDevice& data,
                                       int triggerInSeconds) {
    if (CNotificationProvider* provider = FindProvider(type)) {
        provider->SetNotification(data, triggerInSeconds);
    } else {
        CDebug::LogError(Format("There is no notification provider of type {0}", type.name()));
    }
}

void CNotifications::CancelAllNotifications() {
    for (const auto& provider : notificationProviders) {
        provider->CancelAllNotifications();
    }
}

void CNotifications::OnAppFocusChanged(bool hasFocus) {
    for (const auto& provider : notificationProviders) {
        provider->OnAppFocusChanged(hasFocus);
    }
}

} // namespace tramvik
