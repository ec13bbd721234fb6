/*
 * Offers one entry point to several notification providers, where callers name the provider they
 * want as a template argument. The templates only turn that type into its type_info, and the
 * lookup itself is not templated.
 */
#pragma once

#include "services/notifications/NotificationProvider.h"

#include <memory>
#include <typeinfo>
#include <vector>

namespace tramvik {

/// The hub of the notification providers; it holds one of each type.
class CNotifications : public Trackable {
public:
    using Providers = std::vector<std::shared_ptr<CNotificationProvider>>;

    explicit CNotifications(const Providers& providers);

    void AddNotificationProvider(std::shared_ptr<CNotificationProvider> provider);
    bool NotificationsPermitted() const;
    Routine RequestPermission();
    void CancelAllNotifications();
    virtual void OnAppFocusChanged(bool hasFocus);

    // Needs a registered provider of exactly this type; otherwise an error is logged and nothing
    // is scheduled.
    template <class TProvider> void SetNotification(const CNotificationDataDevice& data, int triggerInSeconds) {
        SetNotificationAt(typeid(TProvider), data, triggerInSeconds);
    }

    // Unlike scheduling, a missing provider is silently ignored here.
    template <class TProvider> void CancelDeviceNotification(int id) {
        if (CNotificationProvider* provider = FindProvider(typeid(TProvider))) {
            provider->CancelNotificationWithId(id);
        }
    }

private:
    // Returns a borrowed pointer, which the list keeps alive, or null when there is no match.
    CNotificationProvider* FindProvider(const std::type_info& type) const;
    void SetNotificationAt(const std::type_info& type, const CNotificationDataDevice& data, int triggerInSeconds);

    Providers notificationProviders;
};

} // namespace tramvik
