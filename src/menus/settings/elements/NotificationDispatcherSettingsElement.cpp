/*
 * Lets the player pick one of several cards for a notification setting and stores the pick. A card
 * that turns on reports its id to the element, which keeps it in currentValue and calls OnEdited;
 * Apply then writes it to the notification settings. Refresh shows the pick, or locks the cards
 * while notifications are off.
 */
#include "menus/settings/elements/NotificationDispatcherSettingsElement.h"

#include "core/settings/SettingsData.h"
#include "platform/canvas/controls/Toggle.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CSettingsNotificationToggle::Init(CNotificationDispatcherSettingsElement& parent) {
    parentElement = parent;
    toggle->OnValueChanged.AddListener(Bind(this, &CSettingsNotificationToggle::OnChange));
    SetVisual(toggle->IsOn());
}

void CSettingsNotificationToggle::OnChange(bool state) {
    SetVisual(state);
    // Turning off is not reported: picking a card also turns the former one off, and the element
    // wants just the new id.
    if (state) {
        parentElement->OnValueChanged(id);
    }
}

void CSettingsNotificationToggle::SetSelectedWithoutNotify(bool state) {
    toggle->SetOnWithoutNotify(state);
    SetVisual(state);
}

void CSettingsNotificationToggle::SetEnabled(bool state) {
    toggle->SetInteractable(state);
    if (!state) {
        // A locked card loses its mark, but the element's currentValue is untouched, so Refresh
        // can mark the card again once notifications are back on.
        SetSelectedWithoutNotify(false);
    }
}

void CNotificationDispatcherSettingsElement::Init() {
    currentValue = SettingsData().Notifications.DispatcherIsAvailable();
    SettingsData().Notifications.OnNotificationsChanged.AddListener(Bind(this, [this](bool) { Refresh(); }));
    for (const auto& toggle : toggles) {
        toggle->Init(*this);
    }
}

void CNotificationDispatcherSettingsElement::Refresh() {
    const bool canChoose = SettingsData().Notifications.NotificationsEnabled();
    // The group has to accept that no card is on before SetEnabled(false) clears them below.
    toggleGroup->allowSwitchOff = !canChoose;
    for (const auto& toggle : toggles) {
        toggle->SetSelectedWithoutNotify(toggle->Id() == currentValue);
        toggle->SetEnabled(canChoose);
    }
}

void CNotificationDispatcherSettingsElement::OnValueChanged(ENotificationsSettings value) {
    if (value != currentValue) {
        currentValue = value;
        OnEdited();
    }
}

void CNotificationDispatcherSettingsElement::Apply(bool save) {
    if (!modified) {
        return;
    }
    CSettingsDataNotifications& stored = SettingsData().Notifications;
    // Compared before the setter runs, so analytics hears just of real changes.
    if (currentValue != stored.DispatcherIsAvailable()) {
        CAnalytics::ChangeDispatcherNotification(currentValue);
    }
    stored.SetDispatcherIsAvailable(currentValue);
    CSettingsElementBase::Apply(save);
}

} // namespace tramvik
