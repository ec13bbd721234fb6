#pragma once

#include "menus/shop/offers/OfferOverlayBase.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

struct CPlayerDataCityDailyBuilding;

/// The cover of a daily offer of a building.
class CDailyBuildingOverlay final : public COfferOverlayBase {
public:
    static CDailyBuildingOverlay& Build(GameObject& root);

    /// Offers of a live event never are.
    static bool IsHidden(const CPlayerDataCityDailyBuilding& offer);
    static bool IsEventOffer(ECityBuildingId building);

    bool IsAvailable() const override;

private:
    void Reveal(RectTransform* particlesSource) override;
};

} // namespace tramvik
