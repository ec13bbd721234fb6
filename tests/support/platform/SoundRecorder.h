#pragma once

#include "platform/scene/FrameLoop.h"

#include <vector>

namespace tramvik {

/// Opens a sound device in memory, and keeps what it plays while a stepped clock runs.
class SoundRecorder {
public:
    static constexpr float SilentDecibels = -100;

    SoundRecorder();
    ~SoundRecorder();

    /// Forgets what was heard so far.
    void Clear();
    /// The loudness of all that was heard, in decibels below full scale.
    float Decibels() const;
    /// The same for each window of this many seconds.
    std::vector<float> DecibelsOver(float seconds) const;

private:
    static void HearFrame();

    FrameHook hearFrame;
};

} // namespace tramvik
