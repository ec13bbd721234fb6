#pragma once

#include "engine/widgets/GradualTextEffect.h"

namespace tramvik {

class IAudioSourceHandler;

/// Types a text out to the sound of a keyboard.
class CGradualTextEffectTramvik final : public CGradualTextEffect {
public:
    using CGradualTextEffect::CGradualTextEffect;

private:
    Routine PlayAnim(Action<> onComplete) override;
    void Update() override;
    void OnDisable() override { StopSound(); }
    void StopSound();

    Ref<IAudioSourceHandler> sound;
};

} // namespace tramvik
