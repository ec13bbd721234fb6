/*
 * Advertises a pass without selling it: the button sends the player to the feature that does. The
 * promotion type set by Build decides everything, from the offer that is looked up to the text and
 * the destination. Nothing about the offer is stored, so each call asks the store for the first
 * set of that type.
 */
#include "menus/shop/cards/SpecialOfferLeaguePassPromo.h"

#include "core/assets/Looks.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/goto/GoToPasses.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CSpecialOfferLeaguePassPromo::Construct(CGoToController& controller) {
    goToController = controller;
}

std::string CSpecialOfferLeaguePassPromo::GetGuid() const {
    const auto offerSet = StoreManager().GetFirstDynamicOfferByType(OfferType());
    // Empty when the store has no set of this type.
    return offerSet ? offerSet->First().OfferGuid : std::string();
}

bool CSpecialOfferLeaguePassPromo::ShouldBeVisible() const {
    const auto offerSet = StoreManager().GetFirstDynamicOfferByType(OfferType());
    // A set of the right type is not enough; it must also be placed among the special offers.
    return offerSet && offerSet->IsPlacedIn(EDynamicOfferPlacement::SpecialOffer);
}

void CSpecialOfferLeaguePassPromo::SetActive(bool state) {
    CShopMenuSpecialOfferItemBase::SetActive(state);
    // The button pulses only while the card is both active and revealed.
    CTweenerExtensions::TweenOrStopCarefully(*buttonTween, state && IsRevealed());
}

void CSpecialOfferLeaguePassPromo::Set(bool /*animate*/) {
    if (const auto offer = StoreManager().GetDynamicOffer(GetGuid())) {
        face->Set(*offer, Format("ShopMenu.SpecialOffers.{0}", OfferType()));
    }
    // Replaces the subtitle with the name of the running event. With no active event the face
    // keeps the one it has, and the mini game below works the same way.
    if (OfferType() == EDynamicOfferType::LiveEventsPassPromotion && facade->LiveEvents->IsEventActive()) {
        face->SetSubtitle(NameOf(facade->LiveEvents->ActiveLiveEvent()));
    }
    if (OfferType() == EDynamicOfferType::StandaloneMiniGamesPassPromotion &&
        facade->StandaloneMiniGames->IsMiniGameActive()) {
        face->SetSubtitle(NameOf(facade->StandaloneMiniGames->CurrentMiniGameId()));
    }
}

GoToDataPtr CSpecialOfferLeaguePassPromo::RequestForPass() const {
    constexpr auto Source = EShowBuyEventPassTypeSource::ShopPromo;
    // These cases are the same four types as in the Promotions table of the view, so a new
    // promotion needs an entry in both.
    switch (OfferType()) {
    case EDynamicOfferType::LeaguePassPromotion:
        return std::make_shared<CGoToLeague>(CGoToLeague::EGoToFlag::ExtraPremiumPass, Source);
    case EDynamicOfferType::SeasonPassPromotion:
        return std::make_shared<CGoToTransportPass>(Source)->SetBuyPremium();
    // Unlike the two above, this request and the next one do not carry Source.
    case EDynamicOfferType::StandaloneMiniGamesPassPromotion:
        return std::make_shared<CGoToStandaloneMiniGame>()->SetBuyPremiumPass();
    case EDynamicOfferType::LiveEventsPassPromotion:
        return std::make_shared<CGoToLiveEvent>()->SetBuyPremiumPass(/*extraPremiumOnly*/ false);
    default:
        return nullptr;
    }
}

void CSpecialOfferLeaguePassPromo::OnGoTo() {
    goToController->DoAction(RequestForPass(), EGoToSource::SpecialOfferPromo);
}

} // namespace tramvik
