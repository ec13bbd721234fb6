/*
 * Runs a volume slider that moves in steps of 0.05. A movement is rounded, and if that gives a new
 * value it goes through OnEdited and Apply to Store; the music and sound classes supply the
 * setting.
 */
#include "menus/settings/elements/VolumeSettingsElements.h"

#include "core/settings/SettingsData.h"
#include "platform/canvas/controls/Slider.h"

#include <cmath>

namespace tramvik {

namespace {

/// Coarse enough that a drag does not save at every frame.
constexpr float VolumeStep = 0.05f;

} // namespace

void CSliderSettingsElement::Init() {
    slider->OnValueChanged.AddListener(Bind(this, &CSliderSettingsElement::OnSliderMoved));
}

void CSliderSettingsElement::Refresh() {
    modified = false;
    currentValue = Stored();
    slider->SetValueWithoutNotify(currentValue);
}

void CSliderSettingsElement::OnSliderMoved(float value) {
    // For 0.37 this is round(7.4) = 7 steps, so 0.35. If currentValue is that already, the slider
    // snaps back and nothing is saved.
    const float stepped = std::round(value / VolumeStep) * VolumeStep;
    // Without notification, or the correction would call this method again from within itself.
    slider->SetValueWithoutNotify(stepped);
    if (stepped != currentValue) {
        currentValue = stepped;
        OnEdited();
    }
}

void CSliderSettingsElement::Apply(bool save) {
    if (modified) {
        Store(currentValue);
        CSettingsElementBase::Apply(save);
    }
}

float CMusicSettingsElement::Stored() const {
    return SettingsData().Audio.VolumeMusic();
}

void CMusicSettingsElement::Store(float value) {
    SettingsData().Audio.SetVolumeMusic(value);
}

float CVolumeSettingsElement::Stored() const {
    return SettingsData().Audio.Volume();
}

void CVolumeSettingsElement::Store(float value) {
    SettingsData().Audio.SetVolume(value);
}

} // namespace tramvik
