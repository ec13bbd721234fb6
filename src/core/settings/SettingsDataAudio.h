#pragma once

#include "platform/json/Members.h"

namespace tramvik {

/// The volumes of music and effects, from 0 to 1.
class CSettingsDataAudio {
public:
    static constexpr std::string_view FileName = "setting_Audio";
    static constexpr int Version = 1;

    float VolumeMusic() const { return volumeMusic; }
    void SetVolumeMusic(float value);
    float Volume() const { return volume; }
    void SetVolume(float value);

    void LoadDefaults();
    void Validate();
    void Apply();

    TRAMVIK_MEMBERS(volumeMusic, volume)

private:
    float volumeMusic = 1;
    float volume = 1;
};

} // namespace tramvik
