#include "menus/negotiation/pass/StandaloneMiniGamePointsDisplay.h"

#include "platform/canvas/RectTransform.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

CStandaloneMiniGamePointsDisplay& CStandaloneMiniGamePointsDisplay::Build(GameObject& root) {
    auto& display = root.Add<CStandaloneMiniGamePointsDisplay>();
    display.BuildParts({});
    display.icon->Object().Add<CCurrencyIcon>();
    return display;
}

void CStandaloneMiniGamePointsDisplay::OnHidden() {
    CTransportPassTokensDisplay::OnHidden();
    EnableParticles(false);
}

void CStandaloneMiniGamePointsDisplay::OnUnhidden() {
    CTransportPassTokensDisplay::OnUnhidden();
    EnableParticles(true);
}

void CStandaloneMiniGamePointsDisplay::UpdateValue(int difference, RectTransform* particleStart) {
    pendingDifference = difference;
    pendingParticleStart = particleStart;
}

void CStandaloneMiniGamePointsDisplay::OnTierCompleted(bool isActive) {
    const int difference = std::exchange(pendingDifference, 0);
    if (isActive) {
        CTransportPassTokensDisplay::UpdateValue(difference, pendingParticleStart.Get());
    } else {
        Refresh();
    }
}

} // namespace tramvik
