#include "platform/audio/AudioClip.h"

#include "platform/base/Exception.h"

#include <cmath>
#include <utility>

namespace tramvik {

AudioClip::AudioClip(std::string name, size_t sampleCount, int sampleRate)
    : name(std::move(name)), sampleCount(sampleCount), sampleRate(sampleRate) {
    if (sampleRate <= 0) {
        throw Exception("The clip " + this->name + " needs a positive sample rate");
    }
}

AudioClipPtr AudioClip::Create(std::string name, std::vector<float> samples, int sampleRate) {
    AudioClipPtr clip(new AudioClip(std::move(name), samples.size(), sampleRate));
    clip->samples = std::move(samples);
    return clip;
}

AudioClipPtr AudioClip::Synthesize(std::string name, float seconds, Synthesizer synthesizer, int sampleRate) {
    const auto count = static_cast<size_t>(std::max(0L, std::lround(static_cast<double>(seconds) * sampleRate)));
    AudioClipPtr clip(new AudioClip(std::move(name), count, sampleRate));
    clip->synthesizer = std::move(synthesizer);
    return clip;
}

std::span<const float> AudioClip::Samples() {
    if (samples.empty() && synthesizer) {
        samples.resize(sampleCount);
        synthesizer(samples, sampleRate);
    }
    return samples;
}

void AudioClip::ReleaseSamples() {
    if (synthesizer) {
        samples = std::vector<float>();
    }
}

} // namespace tramvik
