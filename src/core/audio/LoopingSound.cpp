#include "core/audio/LoopingSound.h"

#include "core/audio/AudioController.h"
#include "engine/audio/AudioSourceHandler.h"

#include <utility>

namespace tramvik {

void CLoopingSound::SetPlaying(EAudioSound sound, bool isPlaying, float fadeDuration) {
    if (isPlaying && !handle) {
        handle = PlaySound(sound, true);
        handle->FadeIn(fadeDuration);
    } else if (!isPlaying && handle) {
        const Ref<IAudioSourceHandler> fading = std::exchange(handle, {});
        fading->FadeOut(fadeDuration, 0, Unowned([fading] {
                            if (fading) {
                                fading->StopPlaying();
                            }
                        }));
    }
}

} // namespace tramvik
