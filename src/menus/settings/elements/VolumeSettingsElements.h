/*
 * Declares a slider setting that leaves the place of storage to its derived classes, one for music
 * and one for sound effects. Refresh loads through Stored, and Apply writes through Store after an
 * edit.
 */
#pragma once

#include "art/kit/Words.h"
#include "menus/settings/elements/SettingsElementBase.h"

namespace tramvik {

class Slider;

/// A volume from 0 to 1, on a slider.
class CSliderSettingsElement : public CSettingsElementBase {
public:
    void Init() override;
    void Refresh() override;
    void Apply(bool save) override;

protected:
    void BuildSlider(GameObject& root, const char* emoji, const kit::Words& title);

private:
    virtual float Stored() const = 0;
    virtual void Store(float value) = 0;
    void OnSliderMoved(float value);

    Ref<Slider> slider;
    // The last loaded or rounded value; a movement that rounds to it again is no edit.
    float currentValue = 0;
};

class CMusicSettingsElement final : public CSliderSettingsElement {
public:
    static CMusicSettingsElement& Build(GameObject& root);

private:
    float Stored() const override;
    void Store(float value) override;
};

/// The sound effects.
class CVolumeSettingsElement final : public CSliderSettingsElement {
public:
    static CVolumeSettingsElement& Build(GameObject& root);

private:
    float Stored() const override;
    void Store(float value) override;
};

} // namespace tramvik
