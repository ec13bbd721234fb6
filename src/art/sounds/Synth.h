#pragma once

#include "platform/base/Random.h"

#include <vector>

namespace tramvik {

/// Mixes tones and bands of noise into one mono clip.
class Synth {
public:
    static constexpr int SampleRate = 22'050;
    static constexpr float Peak = 0.8f;

    /// What becomes of a layer that runs past the end: it is faded out, or goes on at the start.
    enum class Ending { Fade, Loop };
    enum class Timbre { Pure, Soft, Brass, Buzz };
    /// Struck dies away at once; Held stays, then lets go; Swell rises and falls; Steady is for a whole loop.
    enum class Envelope { Struck, Held, Swell, Steady };

    /// Times are in seconds, pitches in hertz.
    struct Layer {
        float start = 0;
        float length = 0;
        float pitch = 440;
        /// The pitch at the end, as a multiple of that at the start.
        float glide = 1;
        float gain = 1;
        Envelope envelope = Envelope::Struck;
        /// For tones only.
        Timbre timbre = Timbre::Pure;
    };

    Synth(float seconds, Ending ending, int seed);

    void Tone(const Layer& layer);
    /// Noise around the layer's pitch; a higher `sharpness` narrows the band.
    void Noise(const Layer& layer, float sharpness = 1);
    /// A random number in [min, max), from this clip's own seed.
    float Between(float min, float max);

    /// The mix, scaled to `Peak`.
    std::vector<float> Finish() &&;

private:
    template <class Source> void Mix(const Layer& layer, Source source);

    std::vector<float> samples;
    Ending ending;
    Random random;
};

/// The pitch that lies some semitones above another.
float Transpose(float pitch, int semitones);

} // namespace tramvik
