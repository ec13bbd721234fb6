#pragma once

#include "core/settings/SettingsDataVideo.h"
#include "menus/settings/elements/SettingsElementBase.h"
#include "menus/settings/elements/SettingsSwitchButton.h"

namespace tramvik {

class CFPSSwitchButton final : public CSettingsSwitchButton<EFpsSettings> {
public:
    static CFPSSwitchButton& Build(GameObject& root);
};

class CQualitySwitchButton final : public CSettingsSwitchButton<EQualitySettings> {
public:
    static CQualitySwitchButton& Build(GameObject& root);
};

/// The frame rate. The battery saver holds it at 30.
class CFPSSettingsElement final : public CSettingsElementBase {
public:
    static CFPSSettingsElement& Build(GameObject& root);

    void Init() override;
    void Refresh() override;
    void Apply(bool save) override;

private:
    void OnValueChanged(EFpsSettings value);

    Ref<CFPSSwitchButton> switchButton;
    EFpsSettings currentValue = EFpsSettings::None;
};

/// The quality of the picture, as far as the device's memory and the battery saver allow.
class CQualitySettingsElement final : public CSettingsElementBase {
public:
    static CQualitySettingsElement& Build(GameObject& root);

    void Init() override;
    void Refresh() override;
    void Apply(bool save) override;

private:
    static EQualitySettings GetBestValueForSystem(EQualitySettings value);
    void OnValueChanged(EQualitySettings value);

    Ref<CQualitySwitchButton> switchButton;
    EQualitySettings currentValue = EQualitySettings::None;
};

} // namespace tramvik
