#include "menus/shop/boosters/BoosterOfferCard.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "engine/injection/ContainerInjector.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/boosters/BoosterOffersMenu.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/OfferSales.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/Analytics.h"
#include "ui/widgets/offers/OfferCardRetirement.h"
#include "ui/widgets/offers/RibbonOfferVisual.h"

namespace tramvik {

kit::Node CBoosterOfferCard::BuildCard(Color artColor, FunctionRef<void(kit::Node art)> fillArt) {
    constexpr Vec2 PlaceSize{372, 560};
    constexpr float ArtHeight = 300;
    Object().Add<CContainerInjector>().injectsWholeTree = true;
    const auto place = kit::Node(Object()).Size(PlaceSize);
    retirement = Object().Add<COfferCardRetirement>(PlaceSize.x);
    const auto card = kit::Card(place).Size(PlaceSize.x - theme::GapLarge, PlaceSize.y - theme::Gap).At(anchor::Left);
    const auto art = kit::CardArt(card, artColor, ArtHeight);
    fillArt(art);
    ribbonVisual = art.Part<CRibbonOfferVisual>("Ribbon").Hug().At(anchor::Top, {0, 14});
    titleText = card.Label("Title", theme::Strong.Wrapped()).Grow();
    buysLeftText = card.Label("BuysLeft", theme::Caption);
    return card;
}

void CBoosterOfferCard::Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& managers) {
    inAppPricer = pricer;
    playerDataManagerFacade = managers;
}

void CBoosterOfferCard::Disable(Action<> onComplete) {
    retirement->Restore();
    Object().SetActive(false);
    onComplete();
}

void CBoosterOfferCard::Repaint(Nullable<CDataDynamicOffer> shown, CBoosterOffersMenu& menu, int place) {
    offer = std::move(shown);
    parentMenu = menu;
    retirement->Restore();
    Object().SetSiblingIndex(place);
    titleText->SetText(COfferCardFace::TitleOf(*offer));
    ribbonVisual->Repaint(offer->RibbonType);
    ShowBuysLeft();
}

void CBoosterOfferCard::ShowBuysLeft() {
    buysLeftText->SetText(Tr("Generic.AvailableCount", offer->RemainingBuys));
}

void CBoosterOfferCard::ConcludePurchase(const CDataDynamicOffer& bought) {
    PlaySound(EAudioSound::ClaimChallenges);
    parentMenu->OnBought(bought);
}

bool CBoosterOfferCard::HasBuysLeft(const CDataDynamicOffer& bought) const {
    const auto current = playerDataManagerFacade->Store->GetDynamicOffer(bought.OfferGuid);
    return current && current->RemainingBuys > 0;
}

void CBoosterOfferCard::OnOfferBought(const CDataDynamicOffer& bought) {
    if (offer->OfferGuid != bought.OfferGuid) {
        return;
    }
    if (HasBuysLeft(bought)) {
        // A new day replaces the records, and the card would go on with what its own says.
        offer = playerDataManagerFacade->Store->GetDynamicOffer(bought.OfferGuid);
        ShowBuysLeft();
    } else {
        Retire();
    }
}

void CBoosterOfferCard::Retire() {
    retirement->Retire();
}

bool CBoosterOfferCard::IsSoldOut() const {
    return retirement->IsRetired();
}

Rect CBoosterOfferCard::PlaceInRow() const {
    return GetRectTransform().RectIn(*GetTransform().Parent());
}

SProductPrice CBoosterOfferCard::StorePrice() const {
    return shop::StorePriceOf(*offer, *inAppPricer);
}

} // namespace tramvik
