/*
 * Declares a setting with a few cards of which one is picked, and the card itself. The cards hold
 * their choice as an id and tell the element through OnValueChanged; the element holds the pick
 * and updates the cards in Refresh. Both are put together by Build and connected by Init.
 */
#pragma once

#include "core/settings/NotificationsSettings.h"
#include "menus/settings/elements/SettingsElementBase.h"

namespace tramvik {

class CNotificationDispatcherSettingsElement;
class GameObject;
class Toggle;
class ToggleGroup;

/// One choice of `CNotificationDispatcherSettingsElement`.
class CSettingsNotificationToggle final : public UiComponent {
public:
    static CSettingsNotificationToggle& Build(GameObject& root, ENotificationsSettings choice);

    void Init(CNotificationDispatcherSettingsElement& parent);
    void SetSelectedWithoutNotify(bool state);
    void SetEnabled(bool state);
    ENotificationsSettings Id() const { return id; }
    Toggle& Control() const { return *toggle; }

private:
    void OnChange(bool state);
    void SetVisual(bool state);

    Ref<CNotificationDispatcherSettingsElement> parentElement;
    Ref<Toggle> toggle;
    Ref<GameObject> outline;
    // Set by Build, and compared with the element's currentValue to find the picked card.
    ENotificationsSettings id = ENotificationsSettings::Unset;
};

/// When the player hears that dispatchers are idle.
class CNotificationDispatcherSettingsElement final : public CSettingsElementBase {
public:
    static CNotificationDispatcherSettingsElement& Build(GameObject& root);

    void Init() override;
    void Refresh() override;
    void Apply(bool save) override;
    void OnValueChanged(ENotificationsSettings value);

private:
    Ref<ToggleGroup> toggleGroup;
    std::vector<Ref<CSettingsNotificationToggle>> toggles;
    // Unset until Init reads the setting. It keeps the pick while the cards are locked and none is
    // marked.
    ENotificationsSettings currentValue = ENotificationsSettings::Unset;
};

} // namespace tramvik
