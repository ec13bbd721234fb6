/*
 * Shows what a dynamic offer costs and starts its purchase, by hard currency, store payment or
 * rewarded video. Repaint stores the offer and its goods, then lets the subclass write the price;
 * a click reaches the subclass's OnClick, which makes its own checks and hands Order() to the
 * store manager. The hard-currency and video paths use BuyOfferAtOnce and then raise
 * OnConfirmPurchase, while the store path uses BuyOffer. Construct must have supplied the managers
 * before a click needs them.
 */
#include "menus/shop/offers/OfferPriceButtons.h"

#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/store/InAppPurchases.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void COfferBasePriceButton::Repaint(Nullable<CDataDynamicOffer> shown, SOfferGoods shownGoods) {
    offer = std::move(shown);
    goods = std::move(shownGoods);
    // Subclasses read the price back through Offer(), so the new offer has to be stored before
    // this call.
    SetPriceText();
}

void COfferBasePriceButton::SetActive(bool state) {
    isActive = state;
    canvasGroup->SetShown(state);
}

SOfferOrder COfferBasePriceButton::Order() {
    // Captured by value, since reading the member when the answer arrives would give whatever a
    // later Repaint had stored.
    const auto bought = [this, ordered = offer](CValidatePurchaseResponse& answer) {
        OnSuccessPurchase.Invoke(*ordered, answer);
    };
    return {.Offer = offer, .Goods = goods, .PricePlace = GetRectTransform(), .OnBought = Bind(this, bought)};
}

bool COfferBasePriceButton::IsOnSale() const {
    // OfferOnSale is silent about an offer that the store no longer has, so that case is announced
    // here. An expired one is announced by OfferOnSale, and one with no buys left is refused
    // without a tooltip.
    if (!storeManager->GetDynamicOffer(offer->OfferGuid)) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.SpecialOffers.Ended");
        return false;
    }
    return shop::OfferOnSale(*storeManager, offer->OfferGuid) != nullptr;
}

void COfferHcPriceButton::Construct(CPlayerDataStoreManager& store, CMenuManagerGlobal& menus) {
    storeManager = store;
    menuManager = menus;
}

void COfferHcPriceButton::SetActive(bool state) {
    COfferBasePriceButton::SetActive(state);
    confirmOverlay->Unset();
    if (state) {
        priceDisplay->RegisterRefresh();
    } else {
        priceDisplay->UnregisterRefresh();
    }
}

void COfferHcPriceButton::SetPriceText() {
    priceDisplay->SetPrice(Offer()->Price.InGameCurrencyPrice);
}

void COfferHcPriceButton::OnClick() {
    const SCurrency price = Offer()->Price.InGameCurrencyPrice;
    if (menuManager->EnsureCanPay(price)) {
        confirmOverlay->Set(Bind(this, &COfferHcPriceButton::OnConfirm), price);
    }
}

void COfferHcPriceButton::OnConfirm() {
    // Time passes between the first tap and the confirmation, so the check made before OnClick is
    // repeated before anything is spent.
    if (!IsOnSale()) {
        return;
    }
    CAudioController::Instance().PlayClipOnCurrencySpend(Offer()->Price.InGameCurrencyPrice.Id);
    storeManager->BuyOfferAtOnce(Order());
    OnConfirmPurchase.Invoke();
}

void COfferRealMoneyPriceButton::Construct(CInAppPricer& pricer, CPlayerDataStoreManager& store) {
    inAppPricer = pricer;
    storeManager = store;
}

void COfferRealMoneyPriceButton::SetPriceText() {
    Object().Get<kit::ButtonFace>().SetCaption(CShopMenuItemBase::GetStorePrice(Offer()->Price.PriceId, *inAppPricer));
}

void COfferRealMoneyPriceButton::OnClick() {
    if (!CInAppPurchases::FindProduct(*inAppPricer, Offer()->Price.PriceId)) {
        CShopMenuItemBase::ShowFailedTooltip();
        return;
    }
    storeManager->BuyOffer(Order());
}

void COfferVideoPriceButton::Construct(CPlayerDataStoreManager& store, CAdsManagerFacade& ads) {
    storeManager = store;
    adsManagerFacade = ads;
}

void COfferVideoPriceButton::OnClick() {
    const auto watched = [this] {
        // An offer may expire while its video plays, so this uses the check with the grace period
        // instead of IsOnSale.
        if (shop::IsGrantedAfterVideo(*Offer())) {
            storeManager->BuyOfferAtOnce(Order());
            OnConfirmPurchase.Invoke();
        }
    };
    adsManagerFacade->TryPlayAd(EAdUnit::Rewarded, Bind(this, watched),
                                Bind(this, [] { CUiSimpleTooltip::Shared().ShowLocalized("Ads.AdFailed"); }),
                                videoSource, &GetRectTransform());
}

} // namespace tramvik
