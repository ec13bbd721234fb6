#pragma once

#include "menus/shop/offers/OfferOverlayBase.h"

namespace tramvik {

/// The cover of a daily offer of a building.
class CDailyBuildingOverlay final : public COfferOverlayBase {
public:
    static CDailyBuildingOverlay& Build(GameObject& root);

    bool IsAvailable() const override;

private:
    void Reveal(RectTransform* particlesSource) override;
};

} // namespace tramvik
