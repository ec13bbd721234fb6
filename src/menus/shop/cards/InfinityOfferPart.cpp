#include "menus/shop/cards/InfinityOfferPart.h"

#include "engine/logging/Debug.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferSales.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CInfinityOfferPart::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu) {
    facade = managers;
    mainMenu = menu;
}

void CInfinityOfferPart::Init() {
    defaultLocalPosition = GetTransform().LocalPosition();
}

void CInfinityOfferPart::SetActive(bool shown) {
    isActive = shown;
    claimButton->SetActive(shown && state == EInfinityOfferPartState::Claimable);
    RefreshMarker();
}

void CInfinityOfferPart::StopBeckoning() {
    state = EInfinityOfferPartState::Claimed;
    SetActive(isActive);
}

void CInfinityOfferPart::RefreshMarker() {
    const bool beckons = isActive && isFree && state == EInfinityOfferPartState::Claimable;
    marker.Set(*mainMenu->MarkerManager, beckons, EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CInfinityOfferPart::Set(const CDataDynamicOffer* offer, EInfinityOfferPartState shownAs, bool isLast) {
    Object().SetActive(offer != nullptr);
    if (!offer) {
        return;
    }
    if (offer->Price.Payment() == EOfferPayment::Advert) {
        throw Exception("An infinity offer cannot be paid with an ad");
    }
    guid = offer->OfferGuid;
    state = shownAs;
    isFree = offer->IsFree();
    const bool isHidden = state == EInfinityOfferPartState::Hidden;
    lockIcon->SetActive(state != EInfinityOfferPartState::Claimable);
    hiddenOverlay->SetShown(isHidden);
    arrowIcon->SetActive(!isHidden && !isLast);
    reward->SetReward(*offer);
    claimButton->SetOffer(*offer);
    claimButton->SetLocked(state != EInfinityOfferPartState::Claimable);
    SetActive(isActive);
    GetTransform().SetLocalScale(1);
    GetTransform().SetLocalPosition(defaultLocalPosition);
}

void CInfinityOfferPart::OnClaimButton() {
    if (state == EInfinityOfferPartState::Locked) {
        CUiSimpleTooltip::Shared().ShowLocalized("TreasureJourney.NotReady");
        return;
    }
    const auto open = facade->Store->GetCurrentDynamicOfferFromSet(guid);
    // During a slide it still shows the step that has just been taken.
    if (state != EInfinityOfferPartState::Claimable || !open || open->OfferGuid != guid ||
        !shop::OfferOnSale(*facade->Store, guid)) {
        return;
    }
    facade->Store->ClaimChainDeal(guid, SOfferGoods(reward->GetRectTransform()));
}

} // namespace tramvik
