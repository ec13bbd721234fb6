#include "menus/shop/cards/SpecialOfferScrews.h"

#include "core/audio/AudioController.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "platform/text/Label.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

std::string ScrewsOfferGuid(const CPlayerDataStoreManager& store) {
    std::string guid;
    store.IsSpecialOfferAvailable(EDynamicOfferType::ExclusiveScrewsOffer, EDynamicOfferPlacement::SpecialOffer, guid);
    return guid;
}

} // namespace

bool CShopMenuSpecialOfferScrews::IsOffered(const ISpecialOffersShop& shop) {
    return !ScrewsOfferGuid(shop.StoreManager()).empty();
}

void CShopMenuSpecialOfferScrews::Init(ISpecialOffersShop& shop) {
    guid = ScrewsOfferGuid(shop.StoreManager());
    CShopMenuSpecialOfferForMoneyItem::Init(shop);
    const auto timeLeft = [](std::int64_t seconds) {
        return CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(seconds);
    };
    countdown->Init(Unowned(timeLeft));
}

bool CShopMenuSpecialOfferScrews::ShouldBeVisible() const {
    const auto offer = StoreManager().GetDynamicOffer(guid);
    return offer && offer->RemainingBuys > 0;
}

void CShopMenuSpecialOfferScrews::SetActive(bool state) {
    CShopMenuSpecialOfferForMoneyItem::SetActive(state);
    countdown->SetEnabled(state);
}

void CShopMenuSpecialOfferScrews::Set(bool animate) {
    CShopMenuSpecialOfferForMoneyItem::Set(animate);
    const auto offer = StoreManager().GetDynamicOffer(guid);
    if (!offer) {
        return;
    }
    face->Set(*offer);
    numberLeft->SetText(Tr("Generic.AvailableCount", offer->RemainingBuys));
    countdown->SetTargetTime(offer->ExpirationTime);
    countdown->SetEnabled(true);
    shop::CheckRoom(*offer, offer->Currencies.size(), rewardVisuals.size());
    for (size_t i = 0; i < rewardVisuals.size(); ++i) {
        if (i < offer->Currencies.size()) {
            rewardVisuals[i]->SetCurrency(offer->Currencies[i]);
            rewardVisuals[i]->SetTransform();
        } else {
            rewardVisuals[i]->Disable();
        }
    }
}

SOfferGoods CShopMenuSpecialOfferScrews::Goods() const {
    return shop::GoodsAt(rewardVisuals);
}

void CShopMenuSpecialOfferScrews::ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) {
    CAudioController::Instance().PlayClipOnCurrencySpend(ECurrency::SoftCurrency);
    CShopMenuSpecialOfferForMoneyItem::ValidatePurchaseResponseCallback(response);
}

} // namespace tramvik
