#pragma once

#include "menus/shop/boosters/BoosterOfferCard.h"

namespace tramvik {

class COfferHcPriceButton;
class COfferRealMoneyPriceButton;
class COfferVideoPriceButton;
class CPlayerDataStandaloneMiniGameShopBoosterOffer;
class GameObject;
class Image;

/// An offer of patience, of one booster or of both. A booster shows its value before and after.
class CDeliveryNegotiationBoosterCard final : public CBoosterOfferCard {
public:
    static CDeliveryNegotiationBoosterCard& Build(GameObject& root);

    void Disable(Action<> onComplete) override;
    void Repaint(Nullable<CDataDynamicOffer> shown, CBoosterOffersMenu& menu, int place) override;
    void OnOfferBought(const CDataDynamicOffer& bought) override;
    void TrySendSeenOfferAnalytics(const Rect& view) const override;

private:
    struct SEffect {
        Ref<GameObject> root;
        Ref<Image> icon;
        Ref<Label> name;
        Ref<Label> before;
        Ref<Label> after;
    };

    void BuildGoods(const kit::Node& art);
    void BuildPrice(GameObject& place);
    void SetAmount();
    void ShowEffect(const SEffect& effect, const CPlayerDataStandaloneMiniGameShopBoosterOffer& booster) const;
    void SetBuyButton();
    void OnSuccessPurchase(const CDataDynamicOffer& bought);
    static bool IsRealMoneyPriceOffer(const CDataDynamicOffer& offer);

    Ref<Label> amountText;
    Ref<GameObject> patience;
    std::vector<SEffect> effects;
    Ref<COfferHcPriceButton> hcPriceButton;
    Ref<COfferVideoPriceButton> videoPriceButton;
    Ref<COfferRealMoneyPriceButton> realMoneyPriceButton;
};

} // namespace tramvik
