#pragma once

#include "menus/shop/cards/StandaloneOfferCard.h"

namespace tramvik {

class COnePlusOneOfferCard;

/// A pair of offers: whoever buys the first gets the second free.
class COnePlusOneSpecialOffer final : public CStandaloneOfferCard {
public:
    static COnePlusOneSpecialOffer& Build(GameObject& root, EPlace place);

    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;

    void PulseFirstOffer();
    void UnlockNextOffer();
    void SendOnBuyAnalytics(const std::string& offerGuid) const { OnBuyAnalytics(offerGuid); }

private:
    std::vector<Ref<COnePlusOneOfferCard>> offerCards;
};

} // namespace tramvik
