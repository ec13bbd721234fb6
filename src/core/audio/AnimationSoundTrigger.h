#pragma once

#include "art/sounds/AudioSound.h"
#include "platform/scene/Component.h"

namespace tramvik {

class IAudioSourceHandler;

/// Plays the sounds that its object's animation asks for, one at a time.
class CAnimationSoundTrigger final : public Component {
public:
    void anim_Sound(EAudioSound sound);

    /// Heard everywhere; otherwise only near the object.
    bool is2d = false;
    float minDistance = 0;
    float maxDistance = 200;

private:
    void OnDestroy() override { Stop(); }
    void Stop();

    Ref<IAudioSourceHandler> audioSource;
};

} // namespace tramvik
