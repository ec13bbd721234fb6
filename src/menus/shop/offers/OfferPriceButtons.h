#pragma once

#include "art/kit/Faces.h"
#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "platform/json/Nullable.h"

#include <optional>

namespace tramvik {

class CAdsManagerFacade;
class CDataDynamicOffer;
class CInAppPricer;
class CMenuManagerGlobal;
class CModifiedDataHandler;
class CPlayerDataCurrencyManager;
class CPlayerDataStoreManager;
class CUiConfirmOverlay;
class CUiPriceDisplay;
class CanvasGroup;
struct CValidatePurchaseResponse;

enum class ERewardedVideoSource : int;

/// A button that shows the price of one dynamic offer and buys it. Handing over the goods is left to its holder.
class COfferBasePriceButton : public UiComponent {
public:
    void Repaint(Nullable<CDataDynamicOffer> shown);
    /// It starts inactive: hidden, and deaf to clicks.
    virtual void SetActive(bool state);

    bool IsActive() const { return isActive; }
    const Nullable<CDataDynamicOffer>& Offer() const { return offer; }

    /// The partial update of the answer has been applied by then.
    CEvent<CValidatePurchaseResponse&> OnSuccessPurchase;

protected:
    /// For views, on an object that is a kit button.
    void UseButton();
    virtual void SetPriceText() = 0;
    virtual void OnClick() = 0;
    /// For an offer that has been paid for in the game.
    void SendPurchase(CModifiedDataHandler& handler);
    /// Says so if not: a window may be open over the offer's end.
    bool IsOnSale() const;

    Ref<CPlayerDataStoreManager> storeManager;
    /// Ends once another offer is shown, so that an answer that comes late does not hand over this one's goods.
    std::optional<Trackable> sale;

private:
    Ref<CanvasGroup> canvasGroup;
    Nullable<CDataDynamicOffer> offer;
    bool isActive = false;
};

/// Buys an offer for hard currency, after a second tap.
class COfferHcPriceButton final : public COfferBasePriceButton {
public:
    static COfferHcPriceButton& Build(GameObject& root);

    void Construct(CPlayerDataCurrencyManager& currencies, CPlayerDataStoreManager& store, CMenuManagerGlobal& menus,
                   CModifiedDataHandler& handler);
    void SetActive(bool state) override;

    CEvent<> OnConfirmPurchase;

private:
    void SetPriceText() override;
    void OnClick() override;
    void OnConfirm();

    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CModifiedDataHandler> modifiedDataHandler;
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

    void Construct(CModifiedDataHandler& handler, CPlayerDataStoreManager& store, CAdsManagerFacade& ads);

    CEvent<> OnConfirmPurchase;

private:
    /// Its caption never changes.
    void SetPriceText() override {}
    void OnClick() override;

    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CAdsManagerFacade> adsManagerFacade;
    ERewardedVideoSource videoSource{};
};

} // namespace tramvik
