/*
 * Holds mono samples that are either handed over or made on demand by a function. `Prepare`
 * decides where that function runs: a short clip is left to `Samples`, which makes it on the spot,
 * while a long one goes to the thread pool and counts as not ready until the result is moved in.
 */
#include "platform/audio/AudioClip.h"

#include "platform/base/Exception.h"
#include "platform/os/ThreadPool.h"

#include <cmath>
#include <utility>

namespace tramvik {

AudioClip::AudioClip(std::string name, size_t sampleCount, int sampleRate)
    : name(std::move(name)), sampleCount(sampleCount), sampleRate(sampleRate) {
    if (sampleRate <= 0) {
        // The parameter has been moved from by now, so the message reads the member.
        throw Exception("The clip " + this->name + " needs a positive sample rate");
    }
}

AudioClipPtr AudioClip::Create(std::string name, std::vector<float> samples, int sampleRate) {
    AudioClipPtr clip(new AudioClip(std::move(name), samples.size(), sampleRate));
    clip->samples = std::move(samples);
    return clip;
}

AudioClipPtr AudioClip::Synthesize(std::string name, float seconds, Synthesizer synthesizer, int sampleRate) {
    // Half a second at 44100 gives 22050 samples; a negative length gives none.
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

bool AudioClip::Prepare() {
    constexpr float LongestMadeAtOnce = 5;
    if (!synthesizer || !samples.empty() || Length() <= LongestMadeAtOnce) {
        return true;
    }
    // The job and its completion own the vector and the clip only watches it, so asking again
    // meanwhile starts no second job.
    if (beingMade.expired()) {
        const auto made = std::make_shared<std::vector<float>>(sampleCount);
        beingMade = made;
        ThreadPool::Run([made, synthesize = synthesizer, rate = sampleRate] { synthesize(*made, rate); },
                        Unowned([clip = shared_from_this(), made] { clip->samples = std::move(*made); }));
    }
    return false;
}

void AudioClip::ReleaseSamples() {
    if (synthesizer) {
        // Clearing would keep the memory allocated; assigning a new vector gives it back.
        samples = std::vector<float>();
    }
}

} // namespace tramvik
