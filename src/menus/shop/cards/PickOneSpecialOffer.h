#pragma once

#include "menus/shop/cards/StandaloneOfferCard.h"

namespace tramvik {

class COfferBuyButton;
class CPickOneOfferCard;
class CTweener;
class CUiCountdown;
class RectTransform;
struct CValidatePurchaseResponse;

/// Three packs of which the player buys one, and it is over. A fourth offer is all three together.
class CPickOneSpecialOffer final : public CStandaloneOfferCard {
public:
    static CPickOneSpecialOffer& Build(GameObject& root, EPlace place);

    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    /// Not once something has been bought.
    bool ShouldBeVisible() const override;

    /// Ends the offer, once its goods have been handed over.
    void OnBought(const std::string& offerGuid, const CValidatePurchaseResponse& response);

private:
    void BuyAll();

    std::vector<Ref<CPickOneOfferCard>> offerCards;
    Ref<RectTransform> packs;
    Ref<CUiCountdown> countdown;
    Ref<CTweener> glowRotation;
    Ref<GameObject> bundle;
    Ref<COfferBuyButton> buyAllButton;
};

} // namespace tramvik
