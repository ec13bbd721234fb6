#pragma once

#include "art/kit/Faces.h"
#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "platform/json/Nullable.h"
#include "playerdata/store/OfferOrder.h"

namespace tramvik {

class CAdsManagerFacade;
class CDataDynamicOffer;
class CInAppPricer;
class CMenuManagerGlobal;
class CPlayerDataStoreManager;
class CUiConfirmOverlay;
class CUiPriceDisplay;
class CanvasGroup;
struct CValidatePurchaseResponse;

enum class ERewardedVideoSource : int;

/// A button that shows the price of one dynamic offer and buys it.
class COfferBasePriceButton : public UiComponent {
public:
    void Repaint(Nullable<CDataDynamicOffer> shown, SOfferGoods shownGoods = {});
    /// It starts inactive: hidden, and deaf to clicks.
    virtual void SetActive(bool state);

    bool IsActive() const { return isActive; }
    const Nullable<CDataDynamicOffer>& Offer() const { return offer; }

    /// With the offer that was bought: the button may show another by then.
    CEvent<const CDataDynamicOffer&, CValidatePurchaseResponse&> OnSuccessPurchase;

protected:
    /// For views, on an object that is a kit button.
    void UseButton();
    virtual void SetPriceText() = 0;
    virtual void OnClick() = 0;
    SOfferOrder Order();
    /// Says so if not: a window may be open over the offer's end.
    bool IsOnSale() const;

    Ref<CPlayerDataStoreManager> storeManager;

private:
    Ref<CanvasGroup> canvasGroup;
    Nullable<CDataDynamicOffer> offer;
    SOfferGoods goods;
    bool isActive = false;
};

/// Buys an offer for hard currency, after a second tap.
class COfferHcPriceButton final : public COfferBasePriceButton {
public:
    static COfferHcPriceButton& Build(GameObject& root);

    void Construct(CPlayerDataStoreManager& store, CMenuManagerGlobal& menus);
    void SetActive(bool state) override;

    /// The player has paid, and has the goods.
    CEvent<> OnConfirmPurchase;

private:
    void SetPriceText() override;
    void OnClick() override;
    void OnConfirm();

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CUiPriceDisplay> priceDisplay;
    Ref<CUiConfirmOverlay> confirmOverlay;
};

/// Buys an offer for real money.
class COfferRealMoneyPriceButton final : public COfferBasePriceButton {
public:
    static COfferRealMoneyPriceButton& Build(GameObject& root);

    void Construct(CInAppPricer& pricer, CPlayerDataStoreManager& store);

private:
    void SetPriceText() override;
    void OnClick() override;

    Ref<CInAppPricer> inAppPricer;
};

/// Buys an offer for a video.
class COfferVideoPriceButton final : public COfferBasePriceButton {
public:
    static COfferVideoPriceButton& Build(GameObject& root, ERewardedVideoSource source);

    void Construct(CPlayerDataStoreManager& store, CAdsManagerFacade& ads);

    /// The player has watched the video, and has the goods.
    CEvent<> OnConfirmPurchase;

private:
    /// It names no price.
    void SetPriceText() override {}
    void OnClick() override;

    Ref<CAdsManagerFacade> adsManagerFacade;
    ERewardedVideoSource videoSource{};
};

} // namespace tramvik
