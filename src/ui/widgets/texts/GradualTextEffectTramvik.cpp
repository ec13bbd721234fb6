#include "ui/widgets/texts/GradualTextEffectTramvik.h"

#include "core/audio/AudioController.h"
#include "engine/widgets/GradualTextEffect.h"

namespace tramvik {

Routine CGradualTextEffectTramvik::PlayAnim(Action<> onComplete) {
    StopSound();
    sound = PlaySound(EAudioSound::TextType, true);
    return CGradualTextEffect::PlayAnim(std::move(onComplete));
}

void CGradualTextEffectTramvik::Update() {
    if (!IsRunning()) {
        StopSound();
    }
}

void CGradualTextEffectTramvik::StopSound() {
    if (const auto playing = std::exchange(sound, nullptr)) {
        playing->StopPlaying();
    }
}

} // namespace tramvik
