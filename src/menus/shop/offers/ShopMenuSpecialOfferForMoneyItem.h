#pragma once

#include "art/kit/Node.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "playerdata/store/OfferOrder.h"

namespace tramvik {

class Button;
class ISpecialOffersShop;
class Label;
struct CValidatePurchaseResponse;

/// A card that sells one offer for real money.
class CShopMenuSpecialOfferForMoneyItem : public CShopMenuSpecialOfferItemBase {
public:
    void Init(ISpecialOffersShop& shop) override;
    void Set(bool animate) override;
    std::string GetGuid() const override { return guid; }
    RectTransform& GetBuyButtonRectTransform() const override;

protected:
    virtual void OnBuyButton();
    /// Just before the store is asked.
    virtual void ExpectRewards() {}
    virtual void SetPrice();
    /// For the order of the offer.
    virtual SOfferGoods Goods() const { return {}; }
    /// The goods have been handed over, and the offer is about to leave the shop.
    virtual void ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response);
    void OnDisable() override;
    /// For views.
    void BuildBuyButton(kit::Node foot);

    std::string guid;

    // For views.
    Ref<Button> buyButton;
    Ref<Label> price;
    float refreshOnBuyDelay = 0.5f;

private:
    void BuyDelayFinished();

    Tween buyDelay;
    bool inputLock = false;
};

} // namespace tramvik
