/*
 * Runs the purchase on a real-money card, from the tap to the shop's refresh. OnBuyButton checks
 * the offer, locks input and sends the order. A grant is reported and, after a short delay,
 * BuyDelayFinished unlocks the card and refreshes the shop; a failure only unlocks it.
 */
#include "menus/shop/offers/ShopMenuSpecialOfferForMoneyItem.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/store/InAppPurchases.h"

namespace tramvik {

void CShopMenuSpecialOfferForMoneyItem::Init(ISpecialOffersShop& shop) {
    CShopMenuSpecialOfferItemBase::Init(shop);
    buyButton->OnClick.AddListener(Bind(this, &CShopMenuSpecialOfferForMoneyItem::OnBuyButton));
    SetPrice();
}

void CShopMenuSpecialOfferForMoneyItem::Set(bool /*animate*/) {
    SetPrice();
}

RectTransform& CShopMenuSpecialOfferForMoneyItem::GetBuyButtonRectTransform() const {
    return price->GetRectTransform();
}

void CShopMenuSpecialOfferForMoneyItem::SetPrice() {
    // If the set is gone, the old caption stays. A set of several offers shows the price of its
    // first.
    if (const auto offerSet = StoreManager().GetDynamicOfferSet(guid)) {
        price->SetText(GetStorePrice(offerSet->First().Price.PriceId, *inAppPricer));
    }
}

void CShopMenuSpecialOfferForMoneyItem::OnBuyButton() {
    if (inputLock) {
        CInAppPurchases::RemindOfPayment();
        return;
    }
    const auto offer = shop::OfferOnSale(StoreManager(), guid);
    if (!offer) {
        return;
    }
    if (!CInAppPurchases::FindProduct(*inAppPricer, offer->Price.PriceId)) {
        ShowFailedTooltip();
        return;
    }
    // Locked before BuyOffer, so that a failure reported during the call would still leave the
    // card unlocked.
    inputLock = true;
    ExpectRewards();
    StoreManager().BuyOffer(
        {.Offer = offer,
         .Goods = Goods(),
         .OnGranted = Bind(this, &CShopMenuSpecialOfferForMoneyItem::ValidatePurchaseResponseCallback),
         .OnFailed = Bind(this, [this] { inputLock = false; })});
}

void CShopMenuSpecialOfferForMoneyItem::ValidatePurchaseResponseCallback(CValidatePurchaseResponse& /*response*/) {
    OnBuyAnalytics(guid);
    PlaySound(EAudioSound::ClaimChallenges);
    // OnDisable has already run for a card that is inactive when the answer comes, so nothing
    // would cut its delay short; it finishes at once instead.
    if (Object().IsActiveInHierarchy()) {
        buyDelay = tweens::DelayedCall(*this, refreshOnBuyDelay,
                                       Bind(this, &CShopMenuSpecialOfferForMoneyItem::BuyDelayFinished));
    } else {
        BuyDelayFinished();
    }
}

void CShopMenuSpecialOfferForMoneyItem::OnDisable() {
    CShopMenuSpecialOfferItemBase::OnDisable();
    // Completed, not killed, so that BuyDelayFinished still runs; otherwise the card would stay
    // locked and the shop would not be refreshed.
    buyDelay.Complete();
}

void CShopMenuSpecialOfferForMoneyItem::BuyDelayFinished() {
    inputLock = false;
    parentMenu->RefreshShop();
}

} // namespace tramvik
