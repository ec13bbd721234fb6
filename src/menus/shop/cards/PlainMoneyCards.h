#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferForMoneyItem.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

namespace tramvik {

class COfferCardFace;
class CShopMenuDynamicPackSingleReward;

/// Sells the goods of one offer for money. The server makes no offer of these kinds, so the shop has no card of them.
class CPlainMoneyCard : public CShopMenuSpecialOfferForMoneyItem, public IGenericSpecialOffer {
public:
    void SetGuid(std::string offerGuid) override { guid = std::move(offerGuid); }
    void Init(ISpecialOffersShop& shop) override { CShopMenuSpecialOfferForMoneyItem::Init(shop); }
    void Set(bool animate) override;
    bool ShouldBeVisible() const override { return false; }

protected:
    /// For views.
    void BuildPlainCard();

private:
    SOfferGoods Goods() const override;
    void ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) override;

    Ref<COfferCardFace> face;
    Ref<CShopMenuDynamicPackSingleReward> rewards;
    Ref<Label> numberLeft;
};

/// Crates of vehicles, as one of several offers in a frame.
class CShopMenuVehicleCrateOfferPartial final : public CPlainMoneyCard {
public:
    static CShopMenuVehicleCrateOfferPartial& Build(GameObject& root);
};

/// A few screws, as one of several offers in a frame.
class CShopMenuSmallScrewsOfferPartial final : public CPlainMoneyCard {
public:
    static CShopMenuSmallScrewsOfferPartial& Build(GameObject& root);
};

/// A crate of a live event.
class CSpecialOfferLiveEvent final : public CPlainMoneyCard {
public:
    static CSpecialOfferLiveEvent& Build(GameObject& root);
};

/// What it takes to buy land.
class CShopMenuSpecialOfferExpandPack final : public CPlainMoneyCard {
public:
    static CShopMenuSpecialOfferExpandPack& Build(GameObject& root);
};

} // namespace tramvik
