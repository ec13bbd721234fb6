#pragma once

#include "core/settings/NotificationsSettings.h"
#include "engine/events/Event.h"
#include "platform/json/Members.h"

namespace tramvik {

/// Which local notifications the player wants.
class CSettingsDataNotifications {
public:
    static constexpr std::string_view FileName = "setting_Notifications";
    static constexpr int Version = 2;

    bool NotificationsEnabled() const { return notificationsEnabled; }
    /// Switching them on asks the system for permission.
    void SetNotificationsEnabled(bool value);
    bool GiftsAndBonuses() const { return giftsAndBonuses; }
    void SetGiftsAndBonuses(bool value) { giftsAndBonuses = value; }
    ENotificationsSettings DispatcherIsAvailable() const { return dispatcherIsAvailable; }
    void SetDispatcherIsAvailable(ENotificationsSettings value) { dispatcherIsAvailable = value; }
    bool ProductionCompleted() const { return productionCompleted; }
    void SetProductionCompleted(bool value) { productionCompleted = value; }

    void LoadDefaults();
    void Validate();
    void Apply() {}

    CEvent<bool> OnNotificationsChanged;

    TRAMVIK_MEMBERS(notificationsEnabled, giftsAndBonuses, dispatcherIsAvailable, productionCompleted)

private:
    bool notificationsEnabled = false;
    bool giftsAndBonuses = false;
    ENotificationsSettings dispatcherIsAvailable = ENotificationsSettings::Unset;
    bool productionCompleted = false;
};

} // namespace tramvik
