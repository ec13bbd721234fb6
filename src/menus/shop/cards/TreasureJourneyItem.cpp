#include "menus/shop/cards/TreasureJourneyItem.h"

#include "menus/shop/cards/TreasureJourney.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CTreasureJourneyItem::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CAdsManagerFacade& ads) {
    facade = managers;
    mainMenu = menu;
    adsManager = ads;
}

void CTreasureJourneyItem::Init(CTreasureJourney& parent, std::string offerGuid, int stepIndex) {
    parentManager = parent;
    guid = std::move(offerGuid);
    index = stepIndex;
}

void CTreasureJourneyItem::Set(int claimedIndex) {
    const auto offer = facade->Store->GetDynamicOffer(guid);
    if (!offer) {
        return;
    }
    isReadyToClaim = index == claimedIndex + 1;
    claimed->SetShown(index <= claimedIndex);
    button->Object().SetActive(index > claimedIndex);
    button->SetOffer(*offer);
    button->SetLocked(!isReadyToClaim);
    button->SetActive(isReadyToClaim);
    ShowReward(*offer);
    const bool beckons = isReadyToClaim && offer->IsFree();
    marker.Set(*mainMenu->MarkerManager, beckons, EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CTreasureJourneyItem::ShowReward(const CDataDynamicOffer& offer) {
    if (offer.Currencies.empty()) {
        reward->SetReward(offer);
    } else {
        reward->SetCurrency(offer.Currencies.front());
    }
}

void CTreasureJourneyItem::SetInactive() {
    button->SetActive(false);
    marker.Recycle();
}

void CTreasureJourneyItem::OnButtonClick() {
    if (!isReadyToClaim) {
        CUiSimpleTooltip::Shared().ShowLocalized("TreasureJourney.NotReady");
        return;
    }
    const auto offer = shop::OfferOnSale(*facade->Store, guid);
    if (offer && offer->Price.Payment() == EOfferPayment::Advert) {
        adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, &CTreasureJourneyItem::Claim), {},
                              ERewardedVideoSource::TreasureJourney, &button->GetRectTransform());
    } else if (offer) {
        Claim();
    }
}

void CTreasureJourneyItem::Claim() {
    const auto open = facade->Store->GetCurrentDynamicOfferFromSet(guid);
    if (!open || open->OfferGuid != guid || !shop::IsGrantedAfterVideo(*open)) {
        return;
    }
    facade->Store->ClaimChainDeal(guid, SOfferGoods(reward->GetRectTransform()));
    parentManager->SendNextRewardSeenAnalytics(index);
}

} // namespace tramvik
