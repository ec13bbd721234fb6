#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/base/Rect.h"
#include "platform/canvas/UiComponent.h"
#include "platform/json/Nullable.h"

namespace tramvik {

class CDataDynamicOffer;
class CInAppPricer;
class COfferCardRetirement;
class COfferHcPriceButton;
class COfferRealMoneyPriceButton;
class COfferVideoPriceButton;
class CPlayerDataManagerFacade;
class CPlayerDataStandaloneMiniGameShopBoosterOffer;
class CRibbonOfferVisual;
class CStandaloneMiniGameBoostersMenu;
class GameObject;
class Image;
class Label;
struct SProductPrice;

/// An offer of patience, of one booster or of both. A booster shows its value before and after.
class CDeliveryNegotiationBoosterCard final : public UiComponent, public ISimplePoolable {
public:
    static CDeliveryNegotiationBoosterCard& Build(GameObject& root);

    void Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& managers);
    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;

    void Repaint(Nullable<CDataDynamicOffer> shown, CStandaloneMiniGameBoostersMenu& menu, int place);
    /// This one's, or another that may have made it useless.
    void OnOfferBought(const CDataDynamicOffer& bought);
    /// At most once a day.
    void TrySendSeenOfferAnalytics(const Rect& view) const;

private:
    struct SEffect {
        Ref<GameObject> root;
        Ref<Image> icon;
        Ref<Label> name;
        Ref<Label> before;
        Ref<Label> after;
    };

    void BuildPrice(GameObject& place);
    void SetAmount();
    void ShowEffect(const SEffect& effect, const CPlayerDataStandaloneMiniGameShopBoosterOffer& booster) const;
    void SetBuyButton();
    void SetAvailableCount();
    void GrantOffer();
    void OnSuccessPurchase();
    bool IsRealMoneyPriceOffer() const;
    SProductPrice StorePrice() const;

    Ref<Label> offerNameText;
    Ref<Label> amountText;
    Ref<Label> availableCountText;
    Ref<GameObject> patience;
    std::vector<SEffect> effects;
    Ref<CRibbonOfferVisual> ribbonVisual;
    Ref<COfferHcPriceButton> hcPriceButton;
    Ref<COfferVideoPriceButton> videoPriceButton;
    Ref<COfferRealMoneyPriceButton> realMoneyPriceButton;
    Ref<COfferCardRetirement> retirement;

    Ref<CInAppPricer> inAppPricer;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CStandaloneMiniGameBoostersMenu> parentMenu;
    Nullable<CDataDynamicOffer> offer;
};

} // namespace tramvik
