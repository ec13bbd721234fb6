/*
 * Runs the on/off settings: the FPS display, the battery saver, notifications as a whole and two
 * kinds of them. A click goes through OnToggleChanged into currentValue and on to OnEdited, and
 * Apply hands it to Store; Refresh goes the other way, from Stored to the toggle. The derived
 * classes name the setting to read and write. The master switch of notifications also checks the
 * system's permission, and the kinds lock themselves while notifications are disabled.
 */
#include "menus/settings/elements/ToggleSettingsElements.h"

#include "core/root/BaseGame.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Translation.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/text/Label.h"
#include "services/notifications/NotificationsZT.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CToggleSettingsElement::Init() {
    toggle->OnValueChanged.AddListener(Bind(this, [this](bool value) { OnToggleChanged(value); }));
    CTranslation::Instance().OnLanguageChanged += Bind(this, &CToggleSettingsElement::ShowState);
    ShowState();
}

void CToggleSettingsElement::Refresh() {
    currentValue = Stored();
    toggle->SetOnWithoutNotify(currentValue);
    ShowState();
}

void CToggleSettingsElement::OnToggleChanged(bool value) {
    // Set before OnEdited, which may call Apply at once and store this value.
    currentValue = value;
    ShowState();
    OnEdited();
}

void CToggleSettingsElement::ShowState() {
    // Reads the toggle and not currentValue, as the master switch can show off while the stored
    // value is on.
    valueText->SetText(Tr(toggle->IsOn() ? "Generic.ON" : "Generic.OFF"));
}

void CToggleSettingsElement::Apply(bool save) {
    // Stores without asking whether anything was edited, so Refresh must have loaded currentValue
    // before; it starts as false.
    Store(currentValue);
    CSettingsElementBase::Apply(save);
}

bool CShowFPSSettingsElement::Stored() const {
    return SettingsData().Others.ShowFPS();
}

void CShowFPSSettingsElement::Store(bool value) {
    SettingsData().Others.SetShowFPS(value);
}

bool CBatterySaverSettingsElement::Stored() const {
    return SettingsData().Others.BatterySaver();
}

void CBatterySaverSettingsElement::Store(bool value) {
    SettingsData().Others.SetBatterySaver(value);
}

void CNotificationsSettingsElement::Construct(CMenuManagerGlobal& globalMenus) {
    menuManagerGlobal = globalMenus;
}

bool CNotificationsSettingsElement::IsPermissionEnabled() {
    return CBaseGame::Instance().Notifications->NotificationsPermitted();
}

void CNotificationsSettingsElement::Refresh() {
    currentValue = Stored();
    // Without permission the toggle shows off, but currentValue keeps the stored choice. A stored
    // on therefore shows again at the next Refresh after permission is given.
    toggle->SetOnWithoutNotify(currentValue && IsPermissionEnabled());
    ShowState();
}

void CNotificationsSettingsElement::OnToggleChanged(bool value) {
    // Turning off needs no permission.
    if (!value || IsPermissionEnabled()) {
        CToggleSettingsElement::OnToggleChanged(value);
        return;
    }
    // The toggle has already flipped on by now. It goes back silently, with currentValue and the
    // settings untouched, and a menu about the permission opens instead.
    toggle->SetOnWithoutNotify(false);
    ShowState();
    menuManagerGlobal->OpenMenu(EGlobalMenuId::NotificationPermissionNeeded);
}

bool CNotificationsSettingsElement::Stored() const {
    return SettingsData().Notifications.NotificationsEnabled();
}

void CNotificationsSettingsElement::Store(bool value) {
    SettingsData().Notifications.SetNotificationsEnabled(value);
}

void CNotificationKindSettingsElement::Init() {
    CToggleSettingsElement::Init();
    // Whether a kind can be chosen depends on the master switch, so it is looked up again when
    // this event fires.
    SettingsData().Notifications.OnNotificationsChanged.AddListener(Bind(this, [this](bool) { Refresh(); }));
}

void CNotificationKindSettingsElement::Refresh() {
    CToggleSettingsElement::Refresh();
    const bool canChoose = SettingsData().Notifications.NotificationsEnabled();
    // A locked kind still shows its own stored value, dimmed; it just takes no input.
    toggle->SetInteractable(canChoose);
    valueText->SetColor(valueText->GetColor().WithAlpha(canChoose ? 1.f : 0.5f));
}

bool CNotificationsGiftsSettingsElement::Stored() const {
    return SettingsData().Notifications.GiftsAndBonuses();
}

void CNotificationsGiftsSettingsElement::Store(bool value) {
    SettingsData().Notifications.SetGiftsAndBonuses(value);
}

bool CNotificationProductionCompleteSettingsElement::Stored() const {
    return SettingsData().Notifications.ProductionCompleted();
}

void CNotificationProductionCompleteSettingsElement::Store(bool value) {
    SettingsData().Notifications.SetProductionCompleted(value);
}

} // namespace tramvik
