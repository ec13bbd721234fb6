#pragma once

#include "menus/shop/cards/StandaloneOfferCard.h"

namespace tramvik {

class CInfinityOfferPartsLayout;

/// A long chain of gifts and purchases, of which a few steps show. Taking one slides the next into view.
class CInfinityOffer final : public CStandaloneOfferCard {
public:
    static CInfinityOffer& Build(GameObject& root, EPlace place);

    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    /// Chains come first.
    int GetSortingOrder() const override { return 0; }
    bool IsHidden() const override { return false; }
    void SendPopUpAnalytics() const override;

private:
    void TrySendMoreAnalytics();

    Ref<CInfinityOfferPartsLayout> partsLayout;
    /// The claimed index up to which views have been reported.
    mutable int lastClaimedIndexWithSentAnalytics = -1;
};

} // namespace tramvik
