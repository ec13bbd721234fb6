#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferForMoneyItem.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

namespace tramvik {

class CDynamicPopUpOfferReward;
class COfferCardFace;
class CUiCountdown;

/// An exclusive offer of screws, which runs out while it shows.
class CShopMenuSpecialOfferScrews final : public CShopMenuSpecialOfferForMoneyItem {
public:
    static CShopMenuSpecialOfferScrews& Build(GameObject& root);
    static bool IsOffered(const ISpecialOffersShop& shop);

    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    bool ShouldBeVisible() const override;

private:
    SOfferGoods Goods() const override;
    void ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) override;

    Ref<COfferCardFace> face;
    Ref<Label> numberLeft;
    std::vector<Ref<CDynamicPopUpOfferReward>> rewardVisuals;
    Ref<CUiCountdown> countdown;
};

} // namespace tramvik
