#pragma once

#include "art/sounds/AudioSound.h"
#include "engine/audio/HeldSound.h"

namespace tramvik {

/// A member that keeps one loop playing while it is wanted, fading it in and out.
class CLoopingSound {
public:
    /// Nothing happens when it is in that state already.
    void SetPlaying(EAudioSound sound, bool isPlaying, float fadeDuration);

private:
    CHeldSound held;
};

} // namespace tramvik
