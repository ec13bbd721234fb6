#pragma once

#include "engine/events/Event.h"
#include "platform/base/Enum.h"
#include "platform/base/Vector.h"
#include "platform/json/Members.h"

namespace tramvik {

TRAMVIK_ENUM(EQualitySettings, int, None = 0, Low = 1, Medium = 2, High = 3, VeryHigh = 4)
TRAMVIK_ENUM(EFpsSettings, int, None = 0, FPS30 = 30, FPS45 = 45, FPS60 = 60, FPSMax = 120)

/// The quality of the picture and the frame rate.
class CSettingsDataVideo {
public:
    static constexpr std::string_view FileName = "setting_Video";
    static constexpr int Version = 3;

    static int GetSystemMemorySize();
    static bool CanUseMediumQuality();
    static bool CanUseUnlimitedQuality();
    static EQualitySettings GetDefaultQuality();
    /// Throws for `None`.
    static void EnableShaderQuality(EQualitySettings value);
    static void SetActiveKeyword(std::string_view keyword, bool state);

    EQualitySettings Quality() const { return quality; }
    void SetQuality(EQualitySettings value);
    EFpsSettings Fps() const { return fps; }
    void SetFps(EFpsSettings value);
    void SetFrameRate(EFpsSettings value);

    // What comes back when the battery saver is switched off. The setters do nothing while it is on.
    EQualitySettings QualityOldValue() const { return qualityOldValue; }
    void SetQualityOldValue(EQualitySettings value);
    EFpsSettings FpsOldValue() const { return fpsOldValue; }
    void SetFpsOldValue(EFpsSettings value);
    void RestoreOldValues();

    /// The scene is drawn at this share of the screen's size.
    float ScreenDownsample() const;
    Int2 RawScreenSize() const;

    void LoadDefaults();
    void Validate();
    void Apply();

    CEvent<EQualitySettings> OnQualityChange;

    TRAMVIK_MEMBERS(quality, fps, qualityOldValue, fpsOldValue)

private:
    int RenderedLines() const;

    EQualitySettings quality = EQualitySettings::None;
    EFpsSettings fps = EFpsSettings::None;
    EQualitySettings qualityOldValue = EQualitySettings::None;
    EFpsSettings fpsOldValue = EFpsSettings::None;
};

} // namespace tramvik
