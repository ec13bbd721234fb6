#pragma once

#include "core/settings/Language.h"
#include "engine/events/Event.h"
#include "platform/json/Members.h"

namespace tramvik {

/// The language, the frame counter and the battery saver.
class CSettingsDataOther {
public:
    static constexpr std::string_view FileName = "setting_Other";
    static constexpr int Version = 3;

    ELanguage Language() const { return language; }
    void SetLanguage(ELanguage value);
    bool ShowFPS() const { return showFPS; }
    void SetShowFPS(bool value);
    bool BatterySaver() const { return batterySaver; }
    /// Switching it off brings the video settings back; lowering them is up to the caller.
    void SetBatterySaver(bool value);

    void LoadDefaults();
    void Validate();
    /// Does nothing while the language's font is in a bundle that is not loaded.
    void Apply();

    CEvent<bool> OnShowFpsChanged;
    CEvent<bool> OnBatterySaverChanged;

    TRAMVIK_MEMBERS(language, showFPS, batterySaver)

private:
    ELanguage language = ELanguage::None;
    bool showFPS = false;
    bool batterySaver = false;
};

} // namespace tramvik
