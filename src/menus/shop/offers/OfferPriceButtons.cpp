#include "menus/shop/offers/OfferPriceButtons.h"

#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/shop/ShopHits.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/store/InAppPurchases.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void COfferBasePriceButton::Repaint(Nullable<CDataDynamicOffer> shown) {
    if (!offer || offer->OfferGuid != shown->OfferGuid) {
        sale.emplace();
    }
    offer = std::move(shown);
    SetPriceText();
}

void COfferBasePriceButton::SetActive(bool state) {
    isActive = state;
    canvasGroup->SetShown(state);
}

void COfferBasePriceButton::SendPurchase(CModifiedDataHandler& handler) {
    // Owned by the handler: the answer is applied even if the button has gone.
    const auto onResponse = [&handler, button = Ref(this)](CValidatePurchaseResponse& response) {
        handler.SyncData(response.ModifiedData);
        if (button) {
            button->OnSuccessPurchase.Invoke(response);
        }
    };
    CServerHitsExtensions::SendHit(
        CValidatePurchaseRequest({EProductId::None, offer->OfferGuid, EProductId::PopupOffers}, ERegion::None, true,
                                 -1),
        Bind(&handler, onResponse));
}

bool COfferBasePriceButton::IsOnSale() const {
    if (!storeManager->GetDynamicOffer(offer->OfferGuid)) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.SpecialOffers.Ended");
        return false;
    }
    return shop::OfferOnSale(*storeManager, offer->OfferGuid) != nullptr;
}

void COfferHcPriceButton::Construct(CPlayerDataCurrencyManager& currencies, CPlayerDataStoreManager& store,
                                    CMenuManagerGlobal& menus, CModifiedDataHandler& handler) {
    currencyManager = currencies;
    storeManager = store;
    menuManager = menus;
    modifiedDataHandler = handler;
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
    if (!IsOnSale()) {
        return;
    }
    const SCurrency price = Offer()->Price.InGameCurrencyPrice;
    OnConfirmPurchase.Invoke();
    currencyManager->SpendCurrency(price, &GetRectTransform());
    CAudioController::Instance().PlayClipOnCurrencySpend(price.Id);
    SendPurchase(*modifiedDataHandler);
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
    CInAppPurchases::Buy(SRealMoneyOrder::OfOffer(Offer()->OfferGuid, Offer()->Price.PriceId, Offer()->OverrideRegion),
                         *inAppPricer,
                         Bind(&*sale, [this](CValidatePurchaseResponse& answer) { OnSuccessPurchase.Invoke(answer); }));
}

void COfferVideoPriceButton::Construct(CModifiedDataHandler& handler, CPlayerDataStoreManager& store,
                                       CAdsManagerFacade& ads) {
    modifiedDataHandler = handler;
    storeManager = store;
    adsManagerFacade = ads;
}

void COfferVideoPriceButton::OnClick() {
    const auto watched = [this] {
        if (shop::IsGrantedAfterVideo(*Offer())) {
            OnConfirmPurchase.Invoke();
            SendPurchase(*modifiedDataHandler);
        }
    };
    adsManagerFacade->TryPlayAd(EAdUnit::Rewarded, Bind(this, watched),
                                Bind(this, [] { CUiSimpleTooltip::Shared().ShowLocalized("Ads.AdFailed"); }),
                                videoSource, &GetRectTransform());
}

} // namespace tramvik
