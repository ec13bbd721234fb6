#include "menus/shop/offers/OfferBuyButton.h"

#include "art/kit/Faces.h"
#include "config/store/InAppPricer.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/text/RichText.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/store/InAppPurchases.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

void COfferBuyButton::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& menus, CInAppPricer& pricer) {
    facade = managers;
    menuManager = menus;
    inAppPricer = pricer;
}

void COfferBuyButton::SetOffer(const CDataDynamicOffer& offer) {
    offerGuid = offer.OfferGuid;
    const SClientDynamicOfferPrice& price = offer.Price;
    auto& face = Object().Get<kit::ButtonFace>();
    switch (price.Payment()) {
    case EOfferPayment::RealMoney:
        SetCaption(CShopMenuItemBase::GetStorePrice(price.PriceId, *inAppPricer));
        break;
    case EOfferPayment::InGameCurrency:
        SetCaption({});
        face.SetRole(kit::Role::Spend);
        face.SetPrice(SpriteOf(price.InGameCurrencyPrice.Id), {});
        priceDisplay->SetPrice(price.InGameCurrencyPrice);
        break;
    case EOfferPayment::Advert:
        SetCaption({});
        face.SetRole(kit::Role::Special);
        isForVideo = true;
        ShowVideoPrice();
        break;
    case EOfferPayment::Free:
        SetCaption(RichText::Capitals(Tr("Generic.Free")));
        isFree = true;
        break;
    }
    Object().Get<DeliberateTaps>().SetEnabled(!isFree);
    RefreshPulse();
}

void COfferBuyButton::SetCaption(std::string_view text) {
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetRole(kit::Role::Confirm);
    face.SetCaption(text);
    face.SetIcon({});
    face.HidePrice();
    isFree = false;
    isForVideo = false;
    RefreshPulse();
}

void COfferBuyButton::Update() {
    if (isForVideo && takesToken != facade->Currency->HaveCurrency({ECurrency::SkipItToken, 1})) {
        ShowVideoPrice();
    }
}

void COfferBuyButton::ShowVideoPrice() {
    takesToken = facade->Currency->HaveCurrency({ECurrency::SkipItToken, 1});
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetCaption(Tr(takesToken ? "CAdButton.Skip" : "CAdButton.Watch"));
    face.SetIcon(takesToken ? Picture(SpriteOf(ECurrency::SkipItToken)) : "🎬");
}

void COfferBuyButton::SetLocked(bool locked) {
    if (locked) {
        Object().Get<kit::ButtonFace>().SetRole(kit::Role::Unavailable);
    }
}

void COfferBuyButton::SetActive(bool state) {
    isActive = state;
    if (state) {
        priceDisplay->RegisterRefresh();
    } else {
        priceDisplay->UnregisterRefresh();
    }
    RefreshPulse();
}

void COfferBuyButton::RefreshPulse() {
    const auto* card = Object().FindInParents<CShopMenuSpecialOfferItemBase>(Inactive::Include);
    const bool isCovered = card && !card->IsRevealed();
    if (const bool beckons = isActive && isFree && !isCovered; beckons && !pulse->IsTweening()) {
        pulse->Tween();
    } else if (!beckons) {
        pulse->Stop();
    }
}

bool COfferBuyButton::CanPay(const SClientDynamicOfferPrice& price) {
    if (price.PriceId == EInAppPrice::None) {
        return menuManager->EnsureCanPay(price.InGameCurrencyPrice);
    }
    const bool isKnown = CInAppPurchases::FindProduct(*inAppPricer, price.PriceId).has_value();
    if (!isKnown) {
        CShopMenuItemBase::ShowFailedTooltip();
    }
    return isKnown;
}

void COfferBuyButton::Buy(const SOfferGoods& goods, const Action<CValidatePurchaseResponse&>& onGranted) {
    if (isPaying) {
        CInAppPurchases::RemindOfPayment();
        return;
    }
    const auto offer = shop::OfferOnSale(*facade->Store, offerGuid);
    if (!offer || !CanPay(offer->Price)) {
        return;
    }
    isPaying = true;
    const auto granted = [this, onGranted](CValidatePurchaseResponse& answer) {
        isPaying = false;
        onGranted(answer);
    };
    facade->Store->BuyOffer({.Offer = offer,
                             .Goods = goods,
                             .PricePlace = GetRectTransform(),
                             .OnGranted = Bind(this, granted),
                             .OnFailed = Bind(this, [this] { isPaying = false; })});
    // The answer may come before the second half of a double tap, which was not meant to buy again.
    EventSystem::SpendTap();
}

} // namespace tramvik
