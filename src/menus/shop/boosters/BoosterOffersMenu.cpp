#include "menus/shop/boosters/BoosterOffersMenu.h"

#include "engine/injection/ContainerInjector.h"
#include "menus/shop/boosters/BoosterOfferCard.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "ui/widgets/lists/ViewContentBounds.h"

namespace tramvik {

kit::WindowParts CBoosterOffersMenu::BuildWindow(const kit::Words& title, const Template<CBoosterOfferCard>& card) {
    const auto window = kit::Window(Object(), title, {theme::WindowLarge.x, 760});
    UseWindow(window);
    window.extras.Label("GoesWithEvent", theme::OnColor(theme::Strong), "MiniGameBoosters.GoesWithEvent");
    // The row reaches the window's edges.
    const auto list = kit::ScrollList(window.body.Pad(0), "Offers", AxisX, 0);
    list.content.Pad({.left = theme::GapHuge, .right = theme::GapLarge}).Align(anchor::Left);
    kit::TuckScrollbar(list);
    soldOutNote = kit::EmptyState(list.view.Box("SoldOut").Fill(), "🛒", "MiniGameBoosters.SoldOut");
    contentScrollRect = list.view;
    cardTemplate = card;
    return window;
}

void CBoosterOffersMenu::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    playerDataManagerFacade = managers;
    diContainer = container;
}

CMenuBase& CBoosterOffersMenu::Init(CMenuManagerBase& menuManager) {
    constexpr int PreloadedCards = 5;
    contentScrollRect->OnValueChanged.AddListener(Bind(this, &CBoosterOffersMenu::OnContentMove));
    cards = std::make_unique<CSimplePool<CBoosterOfferCard>>(cardTemplate, PreloadedCards,
                                                             contentScrollRect->Content()->Object(),
                                                             std::make_shared<CInjectingInstantiator>(*diContainer));
    return CMenuTramvikBase::Init(menuManager);
}

void CBoosterOffersMenu::ShowOffers(const ItemList<CDataDynamicOffer>& offers) {
    soldOutNote->SetActive(offers.empty());
    cards->ReturnAllRunningInstances();
    int place = 0;
    for (const auto& offer : offers) {
        cards->Get().item.Repaint(offer, *this, place++);
        ClosesAt(offer->ExpirationTime);
    }
    contentScrollRect->SetNormalizedPosition(AxisX, 0);
}

void CBoosterOffersMenu::OnBought(const CDataDynamicOffer& offer) {
    for (CBoosterOfferCard* card : cards->UsedItems()) {
        card->OnOfferBought(offer);
    }
    soldOutNote->SetActive(std::ranges::all_of(cards->UsedItems(), &CBoosterOfferCard::IsSoldOut));
}

void CBoosterOffersMenu::OnContentMove() {
    const Rect view = GetViewContentBounds(*contentScrollRect);
    for (const CBoosterOfferCard* card : cards->UsedItems()) {
        card->TrySendSeenOfferAnalytics(view);
    }
}

} // namespace tramvik
