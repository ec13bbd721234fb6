/*
 * Reveals text by raising the label's count of visible characters. `SetText` stores the whole text
 * and hides it, then `DoPlayAnim` starts a routine that walks the arranged lines tick by tick. The
 * routine's handle tells whether a reveal is running.
 */
#include "engine/widgets/GradualTextEffect.h"

#include "platform/text/Label.h"
#include "platform/text/TextLayout.h"

#include <algorithm>

namespace tramvik {

void CGradualTextEffect::SetText(std::string_view markup, bool forceInitialText) {
    StopRoutine(gradualTextAnimation);
    text->SetText(markup);
    text->SetVisibleCharacters(forceInitialText ? Label::AllCharacters : 0);
    hasTextToReveal = hasTextToReveal || !forceInitialText;
}

void CGradualTextEffect::DoPlayAnim(const Action<>& onComplete) {
    if (!Object().IsActiveInHierarchy() || !hasTextToReveal) {
        return;
    }
    StopRoutine(gradualTextAnimation);
    // An empty text ends at once, and its callback may have started the next reveal.
    if (const RoutineHandle started = StartRoutine(PlayAnim(onComplete))) {
        gradualTextAnimation = started;
    }
}

void CGradualTextEffect::ResetAnimation(bool resetText) {
    if (!IsRunning()) {
        return;
    }
    StopRoutine(gradualTextAnimation);
    if (resetText) {
        SetText("", false);
    }
}

Routine CGradualTextEffect::PlayAnim(Action<> onComplete) {
    const std::vector<TextLine> lines = text->Arranged().Lines();
    for (const TextLine& line : lines) {
        for (int shown = 0; shown < line.characterCount;) {
            // With 2 per tick, a line of 5 shows 2, 4, then 5. The minimum of 1 keeps a zero or
            // negative setting from looping forever.
            shown = std::min(line.characterCount, shown + std::max(1, charactersPerTick));
            text->SetVisibleCharacters(line.firstCharacter + shown);
            co_await WaitSeconds(delayBetweenTicks);
        }
    }
    text->SetVisibleCharacters(Label::AllCharacters);
    // Cleared before the callback, so that a reveal started there does not stop this routine while
    // it is still running.
    gradualTextAnimation = {};
    onComplete();
}

} // namespace tramvik
