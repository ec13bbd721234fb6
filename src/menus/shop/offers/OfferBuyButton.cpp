#include "menus/shop/offers/OfferBuyButton.h"

#include "art/kit/Faces.h"
#include "config/store/InAppPricer.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "protocol/shop/ShopHits.h"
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
    case EOfferPayment::Advert: {
        const bool hasToken = facade->Currency->HaveCurrency({ECurrency::SkipItToken, 1});
        SetCaption(Tr(hasToken ? "CAdButton.Skip" : "CAdButton.Watch"));
        face.SetRole(kit::Role::Special);
        face.SetIcon(hasToken ? Picture(SpriteOf(ECurrency::SkipItToken)) : "🎬");
        break;
    }
    case EOfferPayment::Free:
        SetCaption(Format("<uppercase>{0}</uppercase>", Tr("Generic.Free")));
        isFree = true;
        break;
    }
    RefreshPulse();
}

void COfferBuyButton::SetCaption(std::string_view text) {
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetRole(kit::Role::Confirm);
    face.SetCaption(text);
    face.SetIcon({});
    face.HidePrice();
    isFree = false;
    RefreshPulse();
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
    if (const bool beckons = isActive && isFree; beckons && !pulse->IsTweening()) {
        pulse->Tween();
    } else if (!beckons) {
        pulse->Stop();
    }
}

void COfferBuyButton::Buy(int rewardSeed, Action<CValidatePurchaseResponse&> onGranted) {
    const auto offer = isPaying ? nullptr : shop::OfferOnSale(*facade->Store, offerGuid);
    if (!offer) {
        return;
    }
    if (offer->Price.PriceId != EInAppPrice::None) {
        BuyForMoney(*offer, rewardSeed, onGranted);
    } else {
        BuyInGame(*offer, rewardSeed, onGranted);
    }
}

void COfferBuyButton::BuyForMoney(const CDataDynamicOffer& offer, int rewardSeed,
                                  const Action<CValidatePurchaseResponse&>& onGranted) {
    if (!CInAppPurchases::FindProduct(*inAppPricer, offer.Price.PriceId)) {
        CShopMenuItemBase::ShowFailedTooltip();
        return;
    }
    isPaying = true;
    const auto granted = [this, onGranted](CValidatePurchaseResponse& answer) {
        isPaying = false;
        onGranted(answer);
    };
    CInAppPurchases::Buy(
        SRealMoneyOrder::OfOffer(offer.OfferGuid, offer.Price.PriceId, offer.OverrideRegion, rewardSeed), *inAppPricer,
        Bind(this, granted), Bind(this, [this] { isPaying = false; }));
}

void COfferBuyButton::BuyInGame(const CDataDynamicOffer& offer, int rewardSeed,
                                const Action<CValidatePurchaseResponse&>& onGranted) {
    const SCurrency price = offer.Price.InGameCurrencyPrice;
    if (!menuManager->EnsureCanPay(price)) {
        return;
    }
    facade->Currency->SpendCurrency(price, &GetRectTransform());
    isPaying = true;
    // Owned by the manager: the answer is applied even if the button has gone.
    CPlayerDataQueuedRewardsManager& rewards = *facade->QueuedRewards;
    const auto granted = [&rewards, button = Ref(this), onGranted](CValidatePurchaseResponse& answer) {
        if (button) {
            button->isPaying = false;
            onGranted(answer);
        }
        rewards.HandlePurchase(answer, true);
    };
    CServerHitsExtensions::SendHit(
        CValidatePurchaseRequest({EProductId::None, offer.OfferGuid, EProductId::PopupOffers}, ERegion::None,
                                 price.Value > 0, rewardSeed),
        Bind(&rewards, granted), /*lockScreen*/ true);
}

} // namespace tramvik
