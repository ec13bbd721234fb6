/*
 * Steps a fade by changing one stored alpha each frame and copying it to the menu's canvas group;
 * an opening may wait out a delay first.
 */
#include "engine/menus/transitions/MenuStrategyBlend.h"

#include "engine/menus/MenuBase.h"

namespace tramvik {

void CMenuStrategyBlend::OnStartOpening(CMenuBase& menu) {
    currentDelay = 0;
    SetAlpha(menu, alpha);
}

void CMenuStrategyBlend::OnUpdateOpening(CMenuBase& menu) {
    if (currentDelay < delay) {
        currentDelay += DeltaTime();
    } else {
        Fade(menu, DeltaTime() * speed);
    }
}

void CMenuStrategyBlend::OnUpdateClosing(CMenuBase& menu) {
    Fade(menu, -DeltaTime() * speed);
}

void CMenuStrategyBlend::Fade(CMenuBase& menu, float change) {
    // The clamp drops any overshoot, so a later reversal starts to show at once.
    alpha = std::clamp(alpha + change, 0.f, 1.f);
    SetAlpha(menu, alpha);
}

} // namespace tramvik
