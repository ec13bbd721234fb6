#pragma once

#include "art/kit/Words.h"
#include "engine/widgets/GradualTextEffect.h"
#include "engine/widgets/UiGraphics.h"
#include "platform/base/Format.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class IAudioSourceHandler;

/// Makes the letters of the label on its object ripple.
class CTextWave final : public Component {
public:
    /// Plain text. Every frame of a cycle is prepared here.
    void SetText(std::string_view text);
    void SetAnimationActive(bool state) { isAnimating = state; }

    float cycleTime = 2;
    /// Radians from one character to the next.
    float waveDensity = 6.3f;
    float maxOffset = 15;

private:
    void Update() override;
    int OffsetAt(int character, float time) const;

    std::vector<std::string> buffer;
    bool isAnimating = false;
};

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

/// "x5" on a dark chip, for under an item's picture.
class CUiTextValueUnderWrapper final : public UiComponent {
public:
    static CUiTextValueUnderWrapper& Build(GameObject& root);

    void SetValue(int value) { text.SetValue(Format("x{0}", value)); }
    void SetColor(bool hasEnough);
    CUiText& Text() { return text; }

private:
    CUiText text;
};

/// What a list says while it is empty. It starts hidden.
class CUiTextEmptySpace final : public UiComponent {
public:
    static CUiTextEmptySpace& Build(GameObject& root, std::string_view emoji, const kit::Words& words);

    void SetVisible(bool state);
};

} // namespace tramvik
