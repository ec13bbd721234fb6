#pragma once

#include "art/sounds/AudioSound.h"

namespace tramvik {

class IAudioSourceHandler;

/// A member that keeps one loop playing while it is wanted, fading it in and out.
class CLoopingSound {
public:
    /// Nothing happens when it is in that state already.
    void SetPlaying(EAudioSound sound, bool isPlaying, float fadeDuration);

private:
    Ref<IAudioSourceHandler> handle;
};

} // namespace tramvik
