#pragma once

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/scene/Component.h"

namespace tramvik {

class AudioVoice;

/// How a spatial sound fades beyond its minimum distance.
enum class Rolloff {
    /// Half as loud at twice the distance, down to the level at the maximum distance.
    Logarithmic,
    /// Evenly, to silence at the maximum distance.
    Linear,
};

/// Plays a clip, flat or from its object's place. It runs on real time, with or without a sound device. The settings
/// may be changed while it plays; disabling the source stops it.
class AudioSource final : public Component {
public:
    AudioSource();
    ~AudioSource() override;

    /// From the start. Nothing happens without a clip, or unless the source is active and enabled.
    void Play();
    void Stop();
    bool IsPlaying() const { return playing != nullptr; }
    /// Seconds into the clip.
    float PlayTime() const { return static_cast<float>(playTime); }
    /// The factor that the clip is heard with, after volume, groups and distance.
    float Audibility() const;

    /// Read by `Play`.
    AudioClipPtr clip;
    AudioGroupPtr group;
    /// 0 to 1.
    float volume = 1;
    /// A speed factor: 2 is an octave up and half as long.
    float pitch = 1;
    bool loop = false;

    bool spatial = false;
    float minDistance = 1;
    float maxDistance = 500;
    Rolloff rolloff = Rolloff::Logarithmic;

private:
    friend class AudioDevice;

    static void StepAll();

    void OnDisable() override { Stop(); }

    void Advance(float seconds);
    void UpdateVoice();
    float DistanceGain() const;

    AudioClipPtr playing;
    /// Held only while the source can be heard.
    std::unique_ptr<AudioVoice> voice;
    double playTime = 0;
    int steps = 0;
};

} // namespace tramvik
