#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

#include <string_view>

namespace tramvik {

class Label;

/// Types a text out. The label holds all of it from the start, so lines and tags are final and nothing shifts.
class CGradualTextEffect : public Component {
public:
    explicit CGradualTextEffect(Ref<Label> label = {}) : text(std::move(label)) {}

    Label& Text() const { return *text; }
    bool IsRunning() const { return gradualTextAnimation.IsRunning(); }

    /// Hides the text until it is played; with `forceInitialText`, shows it whole instead. Ends a running reveal.
    void SetText(std::string_view markup, bool forceInitialText);
    /// Does nothing, and never calls back, on an inactive object or before a text has been hidden for it.
    void DoPlayAnim(const Action<>& onComplete = {});
    /// Stops a running reveal where it stands, or empties the text.
    void ResetAnimation(bool resetText);

    Ref<Label> text;
    int charactersPerTick = 2;
    /// In scaled time.
    float delayBetweenTicks = 0.035f;

protected:
    virtual Routine PlayAnim(Action<> onComplete);

private:
    RoutineHandle gradualTextAnimation;
    bool hasTextToReveal = false;
};

} // namespace tramvik
