#include "core/settings/SettingsDataNotifications.h"

#include "core/root/BaseGame.h"

namespace tramvik {

void CSettingsDataNotifications::SetNotificationsEnabled(bool value) {
    if (value) {
        CBaseGame::Instance().TryPermitNotifications();
    }
    notificationsEnabled = value;
    OnNotificationsChanged.Invoke(value);
}

void CSettingsDataNotifications::LoadDefaults() {
    notificationsEnabled = true;
    giftsAndBonuses = true;
    dispatcherIsAvailable = ENotificationsSettings::AllIdle;
    productionCompleted = false;
}

void CSettingsDataNotifications::Validate() {
    if (dispatcherIsAvailable == ENotificationsSettings::Unset) {
        dispatcherIsAvailable = ENotificationsSettings::AllIdle;
    }
}

} // namespace tramvik
