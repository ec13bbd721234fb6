#pragma once

#include "menus/passes/entry/TransportPassTokensDisplay.h"

namespace tramvik {

/// The counter of the mini-game's tokens. A gain shows only once the screen has come to the end of the delivery.
class CStandaloneMiniGamePointsDisplay final : public CTransportPassTokensDisplay {
public:
    static CStandaloneMiniGamePointsDisplay& Build(GameObject& root);

    void OnHidden() override;
    void OnUnhidden() override;
    /// Keeps the change for later.
    void UpdateValue(int difference, RectTransform* particleStart) override;
    /// Shows it: as a gain that flies in when the player is looking at the mini-game, else at once.
    void OnTierCompleted(bool isActive);
    void Refresh() { SetValue(TargetValue()); }

private:
    int pendingDifference = 0;
    Ref<RectTransform> pendingParticleStart;
};

} // namespace tramvik
