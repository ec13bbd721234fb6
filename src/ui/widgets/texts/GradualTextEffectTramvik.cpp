#include "ui/widgets/texts/GradualTextEffectTramvik.h"

#include "core/audio/AudioController.h"
#include "engine/widgets/GradualTextEffect.h"

namespace tramvik {

Routine CGradualTextEffectTramvik::PlayAnim(Action<> onComplete) {
    sound.Stop();
    sound.Hold(PlaySound(EAudioSound::TextType, true));
    return CGradualTextEffect::PlayAnim(std::move(onComplete));
}

void CGradualTextEffectTramvik::Update() {
    if (!IsRunning()) {
        sound.Stop();
    }
}

} // namespace tramvik
