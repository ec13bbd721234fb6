#include "menus/negotiation/boosters/StandaloneMiniGameBoostersMenu.h"

#include "art/kit/Kit.h"
#include "engine/injection/ContainerInjector.h"
#include "menus/negotiation/NegotiationWindow.h"
#include "menus/negotiation/boosters/DeliveryNegotiationBoosterCard.h"
#include "menus/negotiation/boosters/NegotiationBoosterOffers.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/lists/ViewContentBounds.h"

namespace tramvik {

namespace {

const CMenuRegistration standaloneMiniGameBoostersMenu(
    EGlobalMenuId::StandaloneMiniGameBoostersMenu,
    Template<CStandaloneMiniGameBoostersMenu>("PatienceShop", &CStandaloneMiniGameBoostersMenu::Build));

} // namespace

CStandaloneMiniGameBoostersMenu& CStandaloneMiniGameBoostersMenu::Build(GameObject& root) {
    auto& menu = root.Add<CStandaloneMiniGameBoostersMenu>();
    const auto window = kit::Window(root, "DeliveryNegotiation.Boosters.Title", {theme::WindowLarge.x, 760});
    menu.UseWindow(window);
    DressForMiniGame(window.header);
    // The row reaches the window's edges.
    const auto list = kit::ScrollList(window.body.Pad(0), "Offers", AxisX, 0);
    list.content.Pad({.left = theme::GapHuge, .right = theme::GapLarge}).Align(anchor::Left);
    kit::TuckScrollbar(list);
    menu.contentScrollRect = list.view;
    return menu;
}

void CStandaloneMiniGameBoostersMenu::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    playerDataManagerFacade = managers;
    diContainer = container;
}

CMenuBase& CStandaloneMiniGameBoostersMenu::Init(CMenuManagerBase& menuManager) {
    constexpr int PreloadedCards = 6;
    contentScrollRect->OnValueChanged.AddListener(Bind(this, &CStandaloneMiniGameBoostersMenu::OnContentMove));
    offersPool = std::make_unique<CSimplePool<CDeliveryNegotiationBoosterCard>>(
        Template<CDeliveryNegotiationBoosterCard>("Offer", &CDeliveryNegotiationBoosterCard::Build), PreloadedCards,
        contentScrollRect->Content()->Object(), std::make_shared<CInjectingInstantiator>(*diContainer));
    return CMenuTramvikBase::Init(menuManager);
}

void CStandaloneMiniGameBoostersMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    const CBaseStandaloneMiniGame& game = *playerDataManagerFacade->StandaloneMiniGames->CurrentMiniGame;
    offersPool->ReturnAllRunningInstances();
    int place = 0;
    for (const auto& offer : FindNegotiationBoosterOffers(game.GetAllStoreBoosters(), game)) {
        offersPool->Get().item.Repaint(offer, *this, place++);
    }
    contentScrollRect->SetNormalizedPosition(AxisX, 0);
}

void CStandaloneMiniGameBoostersMenu::OnBought(const CDataDynamicOffer& offer) {
    for (CDeliveryNegotiationBoosterCard* card : offersPool->UsedItems()) {
        card->OnOfferBought(offer);
    }
}

void CStandaloneMiniGameBoostersMenu::OnContentMove() {
    const Rect view = GetViewContentBounds(*contentScrollRect);
    for (const CDeliveryNegotiationBoosterCard* card : offersPool->UsedItems()) {
        card->TrySendSeenOfferAnalytics(view);
    }
}

} // namespace tramvik
