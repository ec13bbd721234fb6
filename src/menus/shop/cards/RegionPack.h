/*
 * Declares a card for money whose content is not fixed: the inherited guid is rewritten from the
 * store in Init and in each Set, and the visuals below are filled again from that offer.
 */
#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferForMoneyItem.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CCrateRewardVisual;
class CDataDynamicOffer;
class CGameModeManager;
class COfferCardFace;
class CRegionPackCurrencyRewardVisual;
class CValueMultiplierSticker;
class Image;

/// The one region pack that the shop offers now: a crate of the region, and currencies. It moves on to the next pack.
class CShopMenuRegionPack final : public CShopMenuSpecialOfferForMoneyItem {
public:
    static CShopMenuRegionPack& Build(GameObject& root);
    static bool IsOffered(const ISpecialOffersShop& shop);

    // Has to be called before the preview button can be used, since OnEye needs the manager.
    void Construct(CGameModeManager& gameModes);
    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    bool ShouldBeVisible() const override;

private:
    void ShowRegion(ERegion region);
    void ShowRewards(const CDataDynamicOffer& offer);
    void ExpectRewards() override;
    SOfferGoods Goods() const override;
    void ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) override;
    void OnEye();

    Ref<CGameModeManager> gameModeManager;
    Ref<COfferCardFace> face;
    Ref<Image> regionImage;
    Ref<CCrateRewardVisual> crateVisual;
    // Build makes two, and this size is the room that the currencies of an offer have.
    std::vector<Ref<CRegionPackCurrencyRewardVisual>> currencyVisuals;
    Ref<CValueMultiplierSticker> valueSticker;
    // Shown by Set and hidden while the crate is being claimed.
    Ref<GameObject> eyeButton;
};

} // namespace tramvik
