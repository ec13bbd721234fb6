#include "core/settings/SettingsDataVideo.h"

#include "core/settings/SettingsData.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/os/Device.h"
#include "platform/render/PropertyBlock.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/Screen.h"
#include "platform/scene/Application.h"

namespace tramvik {

namespace {

// Megabytes of memory that a device must have more than.
constexpr int MemoryForMediumQuality = 2000;
constexpr int MemoryForUnlimitedQuality = 3000;
constexpr int MemoryForUnlimitedByDefault = 5500;

bool IsRealQuality(EQualitySettings quality) {
    return quality >= EQualitySettings::Low && quality <= EQualitySettings::VeryHigh;
}

} // namespace

int CSettingsDataVideo::GetSystemMemorySize() {
    return Device::MemoryMb();
}

bool CSettingsDataVideo::CanUseMediumQuality() {
    return GetSystemMemorySize() > MemoryForMediumQuality;
}

bool CSettingsDataVideo::CanUseUnlimitedQuality() {
    return GetSystemMemorySize() > MemoryForUnlimitedQuality;
}

EQualitySettings CSettingsDataVideo::GetDefaultQuality() {
    if (GetSystemMemorySize() > MemoryForUnlimitedByDefault) {
        return EQualitySettings::VeryHigh;
    }
    if (CanUseUnlimitedQuality()) {
        return EQualitySettings::High;
    }
    return CanUseMediumQuality() ? EQualitySettings::Medium : EQualitySettings::Low;
}

void CSettingsDataVideo::EnableShaderQuality(EQualitySettings value) {
    if (!IsRealQuality(value)) {
        throw Exception(Format("{0} is not a video quality", value));
    }
    SetActiveKeyword("_QUALITY_HIGH", value >= EQualitySettings::High);
    SetActiveKeyword("_QUALITY_MEDIUM", value == EQualitySettings::Medium);
    SetActiveKeyword("_QUALITY_LOW", value == EQualitySettings::Low);
}

void CSettingsDataVideo::SetActiveKeyword(std::string_view keyword, bool state) {
    PropertyBlock::Globals().SetKeyword(keyword, state);
}

void CSettingsDataVideo::SetQuality(EQualitySettings value) {
    EnableShaderQuality(value);
    const bool isNew = std::exchange(quality, value) != value;
    RenderSettings::Current().SetQualityLevel(ToUnderlying(value) - 1);
    if (isNew) {
        OnQualityChange.Invoke(value);
    }
}

void CSettingsDataVideo::SetFps(EFpsSettings value) {
    fps = value;
    SetFrameRate(value);
}

void CSettingsDataVideo::SetFrameRate(EFpsSettings value) {
    if (!IsDefined(value) || value == EFpsSettings::None) {
        value = fps = EFpsSettings::FPS60;
    }
    Application::SetTargetFrameRate(value == EFpsSettings::FPSMax ? Screen::RefreshRate() : ToUnderlying(value));
}

void CSettingsDataVideo::SetQualityOldValue(EQualitySettings value) {
    if (!CSettingsData::Instance().Others.BatterySaver()) {
        qualityOldValue = value;
    }
}

void CSettingsDataVideo::SetFpsOldValue(EFpsSettings value) {
    if (!CSettingsData::Instance().Others.BatterySaver()) {
        fpsOldValue = value;
    }
}

void CSettingsDataVideo::RestoreOldValues() {
    SetQuality(qualityOldValue);
    SetFps(fpsOldValue);
}

int CSettingsDataVideo::RenderedLines() const {
    switch (quality) {
    case EQualitySettings::Low:
        return std::min(Screen::Height(), 720);
    case EQualitySettings::Medium:
        return std::min(Screen::Height(), 820);
    case EQualitySettings::High:
        return std::min(Screen::Height(), 920);
    case EQualitySettings::VeryHigh:
        return Screen::Height();
    default:
        throw Exception(Format("{0} is not a video quality", quality));
    }
}

float CSettingsDataVideo::ScreenDownsample() const {
    return static_cast<float>(RenderedLines()) / static_cast<float>(Screen::Height());
}

Int2 CSettingsDataVideo::RawScreenSize() const {
    const int lines = RenderedLines();
    return {(Screen::Width() * lines + Screen::Height() - 1) / Screen::Height(), lines};
}

void CSettingsDataVideo::LoadDefaults() {
    SetQuality(GetDefaultQuality());
    SetFps(EFpsSettings::FPS60);
    qualityOldValue = quality;
    fpsOldValue = fps;
}

void CSettingsDataVideo::Validate() {
    if (!IsRealQuality(quality) || !IsRealQuality(qualityOldValue) || fps == EFpsSettings::None ||
        fpsOldValue == EFpsSettings::None) {
        LoadDefaults();
    }
}

void CSettingsDataVideo::Apply() {
    SetFrameRate(fps);
    SetQuality(quality);
}

} // namespace tramvik
