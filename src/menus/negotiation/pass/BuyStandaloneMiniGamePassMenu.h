#pragma once

#include "menus/passes/buy/BuyTransportPassMenu.h"

namespace tramvik {

/// Sells the mini-game's pass, whose bonus includes more patience.
class CBuyStandaloneMiniGamePassMenu final : public CBuyTransportPassMenu {
public:
    static CBuyStandaloneMiniGamePassMenu& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    EPreviewSource PreviewSource() const override { return EPreviewSource::BuyStandaloneMiniGamePassMenu; }
    /// Patience that is left can be used after the event, so that the pass may bring more later.
    const char* OverKey() const override { return "BuyPassMenu.StandaloneMiniGame.Over"; }
    const char* ExtrasKey() const override { return "BuyPassMenu.StandaloneMiniGame.PremiumWithBonus.Info"; }
    void SetBonus() override;

    Ref<Label> maxPatiencePointsBonus;
};

} // namespace tramvik
