#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferForMoneyItem.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

namespace tramvik {

class CCrateRewardVisual;
class CDataDynamicOffer;
class CGameModeManager;
class COfferCardFace;
class CSpecialOfferRewardVisual;

/// The monthly bundle of crates and currencies.
class CSpecialOfferMonthlySmart final : public CShopMenuSpecialOfferForMoneyItem {
public:
    static CSpecialOfferMonthlySmart& Build(GameObject& root);
    static bool IsOffered(const ISpecialOffersShop& shop);

    void Construct(CGameModeManager& gameModes);
    void Init(ISpecialOffersShop& shop) override;
    void Set(bool animate) override;
    bool ShouldBeVisible() const override;

private:
    struct SCratePlace {
        Ref<CCrateRewardVisual> visual;
        Ref<GameObject> eyeButton;
    };

    void ShowCrates(const CDataDynamicOffer& offer);
    void ShowCurrencies(const CDataDynamicOffer& offer);
    void ExpectRewards() override;
    SOfferGoods Goods() const override;
    void ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) override;
    void OnEye(int crate);

    Ref<CGameModeManager> gameModeManager;
    Ref<COfferCardFace> face;
    std::vector<SCratePlace> crates;
    std::vector<Ref<CSpecialOfferRewardVisual>> currencyVisuals;
};

} // namespace tramvik
