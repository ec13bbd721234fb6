#pragma once

#include "menus/shop/offers/OfferOverlayBase.h"

namespace tramvik {

class CDataDynamicOfferSet;
class CInAppPricer;

/// The cover of a special offer's card.
class CSpecialOfferOverlay final : public COfferOverlayBase {
public:
    static CSpecialOfferOverlay& Build(GameObject& root);

    void Construct(CInAppPricer& pricer);
    bool IsAvailable() const override;

private:
    /// The offer's own, so that a row of new offers promises different things.
    Color CoverColor() const override;
    SpritePtr Content() const override;
    void Reveal(RectTransform* particlesSource) override;
    void SendViewAnalytics(const CDataDynamicOfferSet& offerSet) const;

    Ref<CInAppPricer> inAppPricer;
};

} // namespace tramvik
