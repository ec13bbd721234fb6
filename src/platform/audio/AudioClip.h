#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace tramvik {

class AudioClip;
using AudioClipPtr = std::shared_ptr<AudioClip>;

/// A sound in memory: one channel of samples from -1 to 1.
class AudioClip : public std::enable_shared_from_this<AudioClip> {
public:
    static constexpr int DefaultSampleRate = 44100;

    /// Fills in silence of the clip's length.
    using Synthesizer = std::function<void(std::span<float> samples, int sampleRate)>;

    static AudioClipPtr Create(std::string name, std::vector<float> samples, int sampleRate = DefaultSampleRate);
    /// The samples are made when the clip is first heard, so a silent run never pays for them. Those of a long clip are
    /// made on a worker thread meanwhile, and it joins in late.
    static AudioClipPtr Synthesize(std::string name, float seconds, Synthesizer synthesizer,
                                   int sampleRate = DefaultSampleRate);

    const std::string& Name() const { return name; }
    int SampleRate() const { return sampleRate; }
    /// Seconds at pitch 1.
    float Length() const { return static_cast<float>(sampleCount) / static_cast<float>(sampleRate); }
    /// Good until the clip is first played.
    std::span<const float> Samples();

private:
    friend class AudioVoice;
    friend struct AudioBuffer;

    AudioClip(std::string name, size_t sampleCount, int sampleRate);
    /// False while a worker makes the samples.
    bool Prepare();
    /// Frees samples that can be made again.
    void ReleaseSamples();

    std::string name;
    size_t sampleCount;
    int sampleRate;
    std::vector<float> samples;
    Synthesizer synthesizer;
    std::weak_ptr<std::vector<float>> beingMade;
    std::shared_ptr<struct AudioBuffer> buffer;
};

} // namespace tramvik
