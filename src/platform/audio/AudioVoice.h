#pragma once

#include "platform/audio/AudioClip.h"
#include "platform/base/Vector.h"

namespace tramvik {

struct VoiceSettings {
    float gain = 1;
    float pitch = 1;
    bool loop = false;
    /// From the listener, in its own axes; zero for the middle.
    Vec3 direction{0};
};

/// One of the device's channels, playing a clip for as long as this object lives. Private to this folder.
class AudioVoice {
public:
    /// Null when there is no device, it has no channel left, or the clip is still being made.
    static std::unique_ptr<AudioVoice> Start(const AudioClipPtr& clip, float offsetSeconds,
                                             const VoiceSettings& settings);

    AudioVoice(const AudioVoice&) = delete;
    AudioVoice& operator=(const AudioVoice&) = delete;
    ~AudioVoice();

    /// False when its device has been closed.
    bool Update(const VoiceSettings& settings);

private:
    AudioVoice(unsigned source, std::shared_ptr<AudioBuffer> buffer) : source(source), buffer(std::move(buffer)) {}

    unsigned source;
    std::shared_ptr<AudioBuffer> buffer;
};

} // namespace tramvik
