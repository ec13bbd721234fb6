#pragma once

#include "engine/audio/HeldSound.h"
#include "engine/widgets/GradualTextEffect.h"

namespace tramvik {

/// Types a text out to the sound of a keyboard.
class CGradualTextEffectTramvik final : public CGradualTextEffect {
public:
    using CGradualTextEffect::CGradualTextEffect;

private:
    Routine PlayAnim(Action<> onComplete) override;
    void Update() override;
    void OnDisable() override { sound.Stop(); }

    CHeldSound sound;
};

} // namespace tramvik
