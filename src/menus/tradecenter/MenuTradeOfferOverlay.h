#pragma once

#include "menus/shop/offers/OfferOverlayBase.h"

namespace tramvik {

/// The cover of a special offer of the trade center, which pays a coin for the look.
class CMenuTradeOfferOverlay final : public COfferOverlayBase {
public:
    static CMenuTradeOfferOverlay& Build(GameObject& root, CanvasGroup& obscured);

    /// Whenever its card shows an offer.
    void Init(std::string guid, std::string offerAnalyticsId);
    bool IsAvailable() const override;
    bool IsView() const { return IsAvailable() || IsFadingOut(); }

private:
    void Reveal(RectTransform* particlesSource) override;

    std::string analyticsId;
};

} // namespace tramvik
