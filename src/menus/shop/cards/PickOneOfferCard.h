/*
 * A pack that reports to its parent: Init has to come before a purchase, because the response is
 * passed on through parentManager.
 */
#pragma once

#include "menus/shop/cards/OfferPack.h"

namespace tramvik {

class CDataDynamicOffer;
class CPickOneSpecialOffer;

/// One of the packs to pick from.
class CPickOneOfferCard final : public COfferPack {
public:
    static CPickOneOfferCard& Build(GameObject& root);

    void Init(CPickOneSpecialOffer& parent);
    void SetActive(bool state);
    void Setup(const CDataDynamicOffer& offer);
    void ShowHandOver();

private:
    void TryBuy() override;

    Ref<CPickOneSpecialOffer> parentManager;
};

} // namespace tramvik
