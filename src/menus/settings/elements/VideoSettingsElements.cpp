/*
 * Runs the frame rate and picture quality settings, which share a pattern. The switch reports a
 * new value to OnValueChanged, which records it and calls OnEdited; Apply then sets it in the
 * video settings and passes the request to save on to the base. Both listen to the battery saver
 * and lock their switch while it is on.
 */
#include "menus/settings/elements/VideoSettingsElements.h"

#include "core/settings/SettingsData.h"

namespace tramvik {

void CFPSSettingsElement::Init() {
    switchButton->Init();
    switchButton->onValueChanged.AddListener(Bind(this, &CFPSSettingsElement::OnValueChanged));
    SettingsData().Others.OnBatterySaverChanged.AddListener(Bind(this, [this](bool) { Refresh(); }));
}

void CFPSSettingsElement::Refresh() {
    modified = false;
    const bool isSaving = SettingsData().Others.BatterySaver();
    switchButton->SetValue(isSaving ? EFpsSettings::FPS30 : SettingsData().Video.FpsOldValue());
    switchButton->SetEnabled(!isSaving);
}

void CFPSSettingsElement::OnValueChanged(EFpsSettings value) {
    currentValue = value;
    SettingsData().Video.SetFpsOldValue(value);
    OnEdited();
}

void CFPSSettingsElement::Apply(bool save) {
    // Nothing is written until OnEdited has set the flag; the base call clears it again.
    if (modified) {
        SettingsData().Video.SetFps(currentValue);
        CSettingsElementBase::Apply(save);
    }
}

void CQualitySettingsElement::Init() {
    switchButton->Init();
    switchButton->onValueChanged.AddListener(Bind(this, &CQualitySettingsElement::OnValueChanged));
    SettingsData().Others.OnBatterySaverChanged.AddListener(Bind(this, [this](bool) { Refresh(); }));
}

void CQualitySettingsElement::Refresh() {
    modified = false;
    const bool isSaving = SettingsData().Others.BatterySaver();
    const EQualitySettings chosen = SettingsData().Video.QualityOldValue();
    switchButton->SetValue(isSaving ? std::min(chosen, EQualitySettings::Medium) : chosen);
    // Without medium quality, Low is the one value left, so there is nothing to choose.
    switchButton->SetEnabled(!isSaving && CSettingsDataVideo::CanUseMediumQuality());
}

// Falls back to Low, not to the nearest allowed value. On a device that can use Medium but not
// unlimited quality, stepping from Medium to High therefore gives Low.
EQualitySettings CQualitySettingsElement::GetBestValueForSystem(EQualitySettings value) {
    const bool isAllowed = CSettingsDataVideo::CanUseUnlimitedQuality() ||
                           (CSettingsDataVideo::CanUseMediumQuality() && value <= EQualitySettings::Medium);
    return isAllowed ? value : EQualitySettings::Low;
}

void CQualitySettingsElement::OnValueChanged(EQualitySettings value) {
    currentValue = GetBestValueForSystem(value);
    // Moves the switch back if the value was lowered. SetValue would raise the event and enter
    // this method again without end.
    switchButton->SetValueWithoutNotify(currentValue);
    SettingsData().Video.SetQualityOldValue(currentValue);
    OnEdited();
}

void CQualitySettingsElement::Apply(bool save) {
    if (modified) {
        SettingsData().Video.SetQuality(currentValue);
        CSettingsElementBase::Apply(save);
    }
}

} // namespace tramvik
