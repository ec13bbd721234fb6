#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CDataDynamicOffer;
class COfferBuyButton;
class CPickOneSpecialOffer;
class CShopMenuDynamicPackSingleReward;
struct CValidatePurchaseResponse;

/// One of the packs to pick from.
class CPickOneOfferCard final : public UiComponent {
public:
    static CPickOneOfferCard& Build(GameObject& root);

    void Init(CPickOneSpecialOffer& parent);
    void SetActive(bool state);
    void Setup(const CDataDynamicOffer& offer);
    void HandOver(const CValidatePurchaseResponse& response);

private:
    void TryBuy();

    Ref<CPickOneSpecialOffer> parentManager;
    Ref<CShopMenuDynamicPackSingleReward> rewards;
    Ref<COfferBuyButton> buyButton;
    std::string guid;
};

} // namespace tramvik
