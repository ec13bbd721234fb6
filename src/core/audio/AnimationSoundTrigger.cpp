#include "core/audio/AnimationSoundTrigger.h"

#include "core/audio/AudioController.h"
#include "engine/audio/AudioSourceWrapper.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CAnimationSoundTrigger::anim_Sound(EAudioSound sound) {
    Stop();
    CAudioController& audio = CAudioController::Instance();
    audioSource = is2d ? audio.PlayClip(sound) : audio.PlayClip3D(sound, GetTransform());
    audioSource->OnStoppedPlaying += Bind(this, [this] { audioSource.Reset(); });
    if (const auto source = audioSource.As<CAudioSourceWrapper>(); source && !is2d) {
        source->SetMinDistance(minDistance).SetMaxDistance(maxDistance).SetRolloff(Rolloff::Linear);
    }
}

void CAnimationSoundTrigger::Stop() {
    if (const auto playing = std::exchange(audioSource, {})) {
        playing->StopPlaying();
    }
}

} // namespace tramvik
