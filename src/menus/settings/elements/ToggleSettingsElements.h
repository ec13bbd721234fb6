/*
 * Declares the on/off settings as one base with the shared handling and small classes that say
 * where their value is stored. The base drives the toggle and its ON or OFF text, and reaches the
 * settings through Stored and Store. Notification kinds have a level of their own in between,
 * which adds the dependence on the master switch. Build creates the row, after which Init connects
 * it and Refresh loads the value.
 */
#pragma once

#include "art/kit/Words.h"
#include "menus/settings/elements/SettingsElementBase.h"

namespace tramvik {

class CMenuManagerGlobal;
class Label;
class Toggle;

/// A setting that is on or off, and says so beside its switch.
class CToggleSettingsElement : public CSettingsElementBase {
public:
    void Init() override;
    void Refresh() override;
    void Apply(bool save) override;

protected:
    void BuildToggle(GameObject& root, const char* emoji, const kit::Words& title);
    // Called when the toggle notifies, so not after SetOnWithoutNotify. An override that accepts
    // the value passes it on to this one, which records it and marks the edit.
    virtual void OnToggleChanged(bool value);
    void ShowState();

    Ref<Toggle> toggle;
    Ref<Label> valueText;
    // What Apply stores. It can differ from what the toggle shows when the system does not permit
    // notifications.
    bool currentValue = false;

private:
    virtual bool Stored() const = 0;
    virtual void Store(bool value) = 0;
};

class CShowFPSSettingsElement final : public CToggleSettingsElement {
public:
    static CShowFPSSettingsElement& Build(GameObject& root);

private:
    bool Stored() const override;
    void Store(bool value) override;
};

class CBatterySaverSettingsElement final : public CToggleSettingsElement {
public:
    static CBatterySaverSettingsElement& Build(GameObject& root);

private:
    bool Stored() const override;
    void Store(bool value) override;
};

/// The master switch of all notifications. It comes on only when the system permits them.
class CNotificationsSettingsElement final : public CToggleSettingsElement {
public:
    static CNotificationsSettingsElement& Build(GameObject& root);

    // Has to come before the toggle is used: without the manager, OnToggleChanged cannot open the
    // permission menu.
    void Construct(CMenuManagerGlobal& globalMenus);
    void Refresh() override;

private:
    static bool IsPermissionEnabled();
    bool Stored() const override;
    void Store(bool value) override;
    void OnToggleChanged(bool value) override;

    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

/// A kind of notification, which can be chosen while the master switch is on.
class CNotificationKindSettingsElement : public CToggleSettingsElement {
public:
    void Init() override;
    void Refresh() override;
};

class CNotificationsGiftsSettingsElement final : public CNotificationKindSettingsElement {
public:
    static CNotificationsGiftsSettingsElement& Build(GameObject& root);

private:
    bool Stored() const override;
    void Store(bool value) override;
};

class CNotificationProductionCompleteSettingsElement final : public CNotificationKindSettingsElement {
public:
    static CNotificationProductionCompleteSettingsElement& Build(GameObject& root);

private:
    bool Stored() const override;
    void Store(bool value) override;
};

} // namespace tramvik
