#include "core/settings/SettingsDataAudio.h"

#include "core/audio/AudioController.h"

namespace tramvik {

void CSettingsDataAudio::SetVolumeMusic(float value) {
    volumeMusic = value;
    CAudioController::Instance().SetMusicVolume(value);
}

void CSettingsDataAudio::SetVolume(float value) {
    volume = value;
    CAudioController::Instance().SetSfxVolume(value);
}

void CSettingsDataAudio::LoadDefaults() {
    volumeMusic = 1;
    volume = 1;
}

void CSettingsDataAudio::Validate() {
    const auto isVolume = [](float value) { return value >= 0 && value <= 1; };
    if (!isVolume(volumeMusic) || !isVolume(volume)) {
        LoadDefaults();
    }
}

void CSettingsDataAudio::Apply() {
    SetVolumeMusic(volumeMusic);
    SetVolume(volume);
}

} // namespace tramvik
