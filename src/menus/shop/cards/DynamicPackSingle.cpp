#include "menus/shop/cards/DynamicPackSingle.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/rewards/CratePreview.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

CShopMenuDynamicPackSingle::EPlace CShopMenuDynamicPackSingle::PlaceFor(const CDataDynamicOffer& offer) {
    constexpr int MostSideBySide = 2;
    return offer.HasVehicle() || shop::CountGoods(offer) > MostSideBySide ? EPlace::Alone : EPlace::AloneNarrow;
}

void CShopMenuDynamicPackSingle::Construct(CGameModeManager& gameModes) {
    gameModeManager = gameModes;
}

void CShopMenuDynamicPackSingle::Init(ISpecialOffersShop& shop) {
    CShopMenuSpecialOfferItemBase::Init(shop);
    if (isPartial) {
        OnEnteredWindow();
    }
}

void CShopMenuDynamicPackSingle::OnLeftWindow() {
    // The frame that holds it is what leaves the window.
    if (!isPartial) {
        CShopMenuSpecialOfferItemBase::OnLeftWindow();
    }
}

bool CShopMenuDynamicPackSingle::ShouldBeVisible() const {
    return StoreManager().IsSpecialOfferAvailable(guid, EDynamicOfferPlacement::SpecialOffer);
}

RectTransform& CShopMenuDynamicPackSingle::GetBuyButtonRectTransform() const {
    return buyButton->GetRectTransform();
}

void CShopMenuDynamicPackSingle::SetActive(bool state) {
    CShopMenuSpecialOfferItemBase::SetActive(state);
    buyButton->SetActive(state);
}

void CShopMenuDynamicPackSingle::Set(bool /*animate*/) {
    const auto offer = StoreManager().GetDynamicOffer(guid);
    if (!offer) {
        CDebug::LogError(Format("There is no offer {0}, so its card stays as it is", guid));
        return;
    }
    face->Set(*offer);
    buyButton->SetOffer(*offer);
    buysLeft->SetText(Tr("Generic.AvailableCount", offer->RemainingBuys));
    rewards->Set(*offer, Bind(this, &CShopMenuDynamicPackSingle::OnBuyButton));
    ShowSticker(offer->FrontendBonusValue);
}

void CShopMenuDynamicPackSingle::ShowSticker(float value) {
    valueStickerCenter->SetVisible(false);
    valueStickerUp->SetVisible(false);
    if (value > 1) {
        const int mostBelowSticker = rewards->VerticalLayout() ? 1 : 3;
        (rewards->TotalRewards() > mostBelowSticker ? valueStickerCenter : valueStickerUp)->Set(value);
    }
}

void CShopMenuDynamicPackSingle::OnBuyButton() {
    const auto offer = StoreManager().GetDynamicOffer(guid);
    if (!offer || IsClaiming()) {
        return;
    }
    if (!offer->HasVehicle()) {
        buyButton->Buy(rewards->Goods(), Bind(this, &CShopMenuDynamicPackSingle::ValidatePurchase));
    } else if (shop::OfferOnSale(StoreManager(), guid)) {
        shop::SellInShowcase(*gameModeManager, *offer, facade->Progress->HighestUnlockedRegion(),
                             Bind(this, &CShopMenuDynamicPackSingle::ValidatePurchase));
    }
}

void CShopMenuDynamicPackSingle::ValidatePurchase() {
    const auto offer = StoreManager().GetDynamicOffer(guid);
    if (!offer) {
        return;
    }
    OnBuyAnalytics(guid);
    PlaySound(EAudioSound::ClaimChallenges);
    if (!offer->HasVehicle()) {
        rewards->Apply();
    }
    if (rewards->HasCrate()) {
        StayForCrate();
    }
}

} // namespace tramvik
