#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CanvasGroup;

/// Lets a card drop into its place as its page opens. It stands on an object that no layout moves.
class CLeagueCardDropIn final : public UiComponent {
public:
    CLeagueCardDropIn(float startHeight, float secondsToFade) : height(startHeight), fadeSeconds(secondsToFade) {}

    /// Hides the card until it drops.
    void Prime();
    void Run(float delay = 0);
    void Complete();

private:
    CanvasGroup& Group() const;

    float height;
    float fadeSeconds;
    Tween drop;
};

} // namespace tramvik
