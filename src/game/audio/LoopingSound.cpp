/*
 * Keeps one looping sound on or off, with the handle itself as the record, so asking again for the
 * current state changes nothing.
 */
#include "game/audio/LoopingSound.h"

#include "engine/audio/AudioSourceHandler.h"
#include "game/audio/AudioController.h"

#include <utility>

namespace tramvik {

void CLoopingSound::SetPlaying(EAudioSound sound, bool isPlaying, float fadeDuration) {
    if (isPlaying && !handle) {
        handle = PlaySound(sound, true);
        handle->FadeIn(fadeDuration);
    } else if (!isPlaying && handle) {
        // Emptying the handle first lets a start during the fade get a new sound.
        const Ref<IAudioSourceHandler> fading = std::exchange(handle, {});
        fading->FadeOut(fadeDuration, 0, Unowned([fading] {
                            if (fading) {
                                fading->StopPlaying();
                            }
                        }));
    }
}

} // namespace tramvik
