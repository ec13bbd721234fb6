/*
 * Builds a clip by adding layers into one buffer of samples. Tone and Noise each hand Mix a small
 * generator that keeps its own phase or filter state; Mix steps the pitch, applies the envelope
 * and handles layers that pass the end. Gains matter only relative to each other, because Finish
 * scales the whole clip to one peak. Finish comes last and gives the buffer away.
 */
#include "art/sounds/Synth.h"

#include "platform/base/Numeric.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace tramvik {
namespace {

constexpr int WaveSize = 2048;
using Wave = std::array<float, WaveSize>;

/// One period, from the strengths of its harmonics. Few harmonics keep every voice from turning shrill.
Wave MakeWave(std::initializer_list<float> harmonics) {
    Wave wave{};
    for (int i = 0; i < WaveSize; ++i) {
        float angle = 0;
        for (const float strength : harmonics) {
            // Adding the base angle once per harmonic puts the strengths at 1, 2, 3 and so on
            // times the base pitch.
            angle += 2 * Pi * static_cast<float>(i) / WaveSize;
            wave[i] += strength * std::sin(angle);
        }
    }
    return wave;
}

const Wave& WaveOf(Synth::Timbre timbre) {
    // In the order of Timbre, whose value is the index; built once, at first use.
    static const std::array waves{MakeWave({1}), MakeWave({1, 0.25f, 0.1f}), MakeWave({0.7f, 0.5f, 0.3f, 0.15f, 0.07f}),
                                  MakeWave({0.6f, 0.4f, 0.3f, 0.25f, 0.2f, 0.15f, 0.12f, 0.08f})};
    return waves.at(static_cast<std::size_t>(timbre));
}

/// `progress` runs from 0 to 1 over the layer; `onset` does so over its first few milliseconds.
float Loudness(Synth::Envelope envelope, float progress, float onset) {
    // Onset reaches 1 after 3 ms, so Struck starts without a click; Held takes six times as long
    // and fades over its last third. Steady has no ramps, so its wave must meet itself at the
    // seam.
    const float left = 1 - progress;
    switch (envelope) {
    case Synth::Envelope::Struck:
        return std::min(onset, 1.0f) * left * left * left;
    case Synth::Envelope::Held:
        return std::min(onset / 6, 1.0f) * std::min(left * 3, 1.0f);
    case Synth::Envelope::Swell:
        return 4 * progress * left;
    case Synth::Envelope::Steady:
        break;
    }
    return 1;
}

int SampleCount(float seconds) {
    return RoundHalfEvenToInt(seconds * Synth::SampleRate);
}

} // namespace

Synth::Synth(float seconds, Ending ending, int seed)
    : samples(std::max(1, SampleCount(seconds))), ending(ending), random(seed) {}

/// `source` gets the pitch in cycles per sample, and gives the next sample.
template <class Source> void Synth::Mix(const Layer& layer, Source source) {
    constexpr float onsetSamples = 0.003f * SampleRate;
    const int count = std::max(1, SampleCount(layer.length));
    // The count-th root of the glide: multiplied in once per sample, it reaches the full ratio at
    // the layer's end. Count is at least 1, so the division holds.
    const double glideStep = std::pow(double{layer.glide}, 1.0 / count);
    double cycles = double{layer.pitch} / SampleRate;
    std::size_t at = SampleCount(layer.start);
    for (int i = 0; i < count; ++i, ++at, cycles *= glideStep) {
        if (at >= samples.size()) {
            if (ending == Ending::Fade) {
                return;
            }
            at %= samples.size();
        }
        const auto elapsed = static_cast<float>(i);
        samples[at] += layer.gain *
                       Loudness(layer.envelope, elapsed / static_cast<float>(count), elapsed / onsetSamples) *
                       source(cycles);
    }
}

void Synth::Tone(const Layer& layer) {
    Mix(layer, [&wave = WaveOf(layer.timbre), phase = 0.0](double cycles) mutable {
        // The phase is summed rather than computed from the time, so a gliding pitch causes no
        // jumps in the wave.
        phase += cycles;
        return wave[static_cast<std::size_t>(phase * WaveSize) % WaveSize];
    });
}

void Synth::Noise(const Layer& layer, float sharpness) {
    // A state-variable band-pass filter, stable only while its tuning stays below this, then a gentle low-pass.
    constexpr float highestTuning = 0.9f;
    const float damping = 1 / sharpness;
    // One draw per layer of noise. Adding, removing or moving such a layer therefore changes every
    // later random number in the clip.
    auto state = static_cast<std::uint32_t>(random.Next());
    float low = 0;
    float band = 0;
    float smooth = 0;
    Mix(layer, [&](double cycles) {
        state = state * 1'664'525 + 1'013'904'223;
        const float white = static_cast<float>(static_cast<std::int32_t>(state)) / 2'147'483'648.0f;
        // At this sample rate the cap is reached at about 3158 Hz; higher pitches sound as if they
        // were there.
        const float tuning = std::min(2 * Pi * static_cast<float>(cycles), highestTuning);
        low += tuning * band;
        band += tuning * (white - low - damping * band);
        smooth += tuning * (band - smooth);
        // A low or narrow band passes less energy; make up for it.
        return smooth * std::sqrt(2 * damping / tuning);
    });
}

float Synth::Between(float min, float max) {
    return std::lerp(min, max, static_cast<float>(random.NextDouble()));
}

std::vector<float> Synth::Finish() && {
    if (ending == Ending::Fade) {
        // Runs before the peak is measured, and brings the last sample to exactly 0. Under ten
        // samples `fade` is 0 and the loop does nothing.
        const std::size_t fade = samples.size() / 10;
        for (std::size_t i = 0; i < fade; ++i) {
            samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
        }
    }
    const auto [lowest, highest] = std::ranges::minmax(samples);
    // The tiny floor keeps a silent clip from dividing by zero.
    const float scale = Peak / std::max({-lowest, highest, 1e-6f});
    for (float& sample : samples) {
        sample *= scale;
    }
    return std::move(samples);
}

float Transpose(float pitch, int semitones) {
    return pitch * std::exp2(static_cast<float>(semitones) / 12);
}

} // namespace tramvik
