#pragma once

#include <vector>

namespace tramvik {

class FrameHook;

enum class AudioOutput {
    Speakers,
    /// Mixes only on request, into memory.
    Loopback,
};

/// Where sound goes. Until it is opened the game runs silent, and everything else about sound works as usual.
class AudioDevice {
public:
    static constexpr int LoopbackSampleRate = 44100;

    /// False, with a warning, when the machine has no such output.
    static bool Open(AudioOutput output = AudioOutput::Speakers);
    static void Close();
    static bool IsOpen();

    /// The next `seconds` of a loopback output, as left and right samples in turn.
    static std::vector<float> Record(float seconds);

private:
    static const FrameHook stepSources;
};

} // namespace tramvik
