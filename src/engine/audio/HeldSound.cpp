/*
 * Follows one sound until its stop event clears the handler. Stop and FadeOutAndStop call Release
 * first, which removes the listener, so a stop made here does not come back through OnStopped.
 */
#include "engine/audio/HeldSound.h"

#include "engine/audio/AudioSourceHandler.h"

#include <utility>

namespace tramvik {

IAudioSourceHandler& CHeldSound::Hold(IAudioSourceHandler& sound) {
    Release();
    handler = sound;
    sound.OnStoppedPlaying.AddListener(Bind(this, &CHeldSound::OnStopped));
    return sound;
}

void CHeldSound::Stop() {
    if (const auto sound = Release()) {
        sound->StopPlaying();
    }
}

void CHeldSound::FadeOutAndStop(float duration) {
    if (const auto sound = Release()) {
        // The lambda keeps its own reference, as handler is already empty by then.
        sound->FadeOut(duration, 0, Unowned([sound] { sound->StopPlaying(); }));
    }
}

Ref<IAudioSourceHandler> CHeldSound::Release() {
    if (handler) {
        handler->OnStoppedPlaying.RemoveListener(Bind(this, &CHeldSound::OnStopped));
    }
    return std::exchange(handler, {});
}

} // namespace tramvik
