/*
 * Records a loopback device frame by frame and measures how loud the result is. A hook at the end
 * of each frame appends to one buffer that all recorders share, so one recorder should live at a
 * time.
 */
#include "support/platform/SoundRecorder.h"

#include "platform/audio/AudioDevice.h"
#include "platform/base/Exception.h"
#include "platform/scene/Time.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace tramvik {
namespace {

constexpr int Channels = 2;

/// Left and right in turn.
std::vector<float> heardSamples;

float DecibelsOf(std::span<const float> samples) {
    // Averages the squares: a steady 0.1 gives 0.01, hence -20 decibels. The tiny addend keeps the
    // logarithm finite for silence or no samples, and the floor then applies.
    double energy = 0;
    for (const float sample : samples) {
        energy += double{sample} * sample;
    }
    const double mean = samples.empty() ? 0 : energy / static_cast<double>(samples.size());
    return std::max(SoundRecorder::SilentDecibels, static_cast<float>(10 * std::log10(mean + 1e-20)));
}

} // namespace

/// After the sources have moved on.
SoundRecorder::SoundRecorder() : hearFrame(FramePhase::FrameEnd, &HearFrame, 1) {
    if (!AudioDevice::Open(AudioOutput::Loopback)) {
        throw Exception("Sound cannot be recorded here");
    }
    Clear();
}

SoundRecorder::~SoundRecorder() {
    AudioDevice::Close();
    heardSamples = {};
}

void SoundRecorder::HearFrame() {
    // Takes as much sound as the frame lasted on the unscaled clock.
    const std::vector<float> frame = AudioDevice::Record(Time::UnscaledDelta());
    heardSamples.insert(heardSamples.end(), frame.begin(), frame.end());
}

void SoundRecorder::Clear() {
    heardSamples.clear();
}

float SoundRecorder::Decibels() const {
    return DecibelsOf(heardSamples);
}

std::vector<float> SoundRecorder::DecibelsOver(float seconds) const {
    const std::span<const float> all(heardSamples);
    // Multiplying after the cast keeps left and right paired. `seconds` must span at least one
    // sample, as the window is also the loop's stride. An incomplete window at the end is dropped.
    const size_t window = static_cast<size_t>(seconds * AudioDevice::LoopbackSampleRate) * Channels;
    std::vector<float> levels;
    for (size_t at = 0; at + window <= all.size(); at += window) {
        levels.push_back(DecibelsOf(all.subspan(at, window)));
    }
    return levels;
}

} // namespace tramvik
