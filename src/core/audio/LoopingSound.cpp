/*
 * Starts one held loop or fades it out.
 */
#include "core/audio/LoopingSound.h"

#include "core/audio/AudioController.h"
#include "engine/audio/AudioSourceHandler.h"

namespace tramvik {

// While the held loop plays, a different `sound` does not replace it.
void CLoopingSound::SetPlaying(EAudioSound sound, bool isPlaying, float fadeDuration) {
    if (!isPlaying) {
        held.FadeOutAndStop(fadeDuration);
    } else if (!held.IsPlaying()) {
        held.Hold(PlaySound(sound, true)).FadeIn(fadeDuration);
    }
}

} // namespace tramvik
