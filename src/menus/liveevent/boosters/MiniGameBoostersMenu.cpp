#include "menus/liveevent/boosters/MiniGameBoostersMenu.h"

#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/liveevent/boosters/HammersMiniGameBoostOfferCard.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/lists/ViewContentBounds.h"

namespace tramvik {

namespace {

struct SMiniGameMenuTemplate {
    EMiniGame Id;
    const char* Icon;
    const char* TitleLocalizationKey;
};

constexpr SMiniGameMenuTemplate Templates[] = {
    {EMiniGame::Safes, "🔨", "MiniGameBoosters.Safes.Title"},
    {EMiniGame::Mining, "⛏️", "MiniGameBoosters.Mining.Title"},
};

const CMenuRegistration miniGameBoostersMenu(EGlobalMenuId::MiniGameBoosters,
                                             Template<CMiniGameBoostersMenu>("MiniGameBoosters",
                                                                             &CMiniGameBoostersMenu::Build));

} // namespace

CMiniGameBoostersMenu& CMiniGameBoostersMenu::Build(GameObject& root) {
    auto& menu = root.Add<CMiniGameBoostersMenu>();
    const auto window = kit::Window(root, {}, {theme::WindowLarge.x, 760});
    menu.UseWindow(window);
    menu.titleText = window.title;
    DressForLiveEvent(window.header);
    menu.icon = window.extras.Icon("Icon", theme::IconMedium);
    // The row reaches the window's edges.
    const auto list = kit::ScrollList(window.body.Pad(0), "Offers", AxisX, 0);
    list.content.Pad({.left = theme::GapHuge, .right = theme::GapLarge}).Align(anchor::Left);
    kit::TuckScrollbar(list);
    menu.contentScrollRect = list.view;
    return menu;
}

void CMiniGameBoostersMenu::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    playerDataManagerFacade = managers;
    diContainer = container;
}

CMenuBase& CMiniGameBoostersMenu::Init(CMenuManagerBase& menuManager) {
    constexpr int PreloadedCards = 5;
    contentScrollRect->OnValueChanged.AddListener(Bind(this, &CMiniGameBoostersMenu::OnContentMove));
    poolOffers = std::make_unique<CSimplePool<CHammersMiniGameBoostOfferCard>>(
        Template<CHammersMiniGameBoostOfferCard>("Offer", &CHammersMiniGameBoostOfferCard::Build), PreloadedCards,
        contentScrollRect->Content()->Object(), std::make_shared<CInjectingInstantiator>(*diContainer));
    return CMenuTramvikBase::Init(menuManager);
}

void CMiniGameBoostersMenu::SetMiniGameTemplate(EMiniGame miniGame) {
    const auto* look = std::ranges::find(Templates, miniGame, &SMiniGameMenuTemplate::Id);
    if (look == std::end(Templates)) {
        CDebug::LogError(Format("Template for mini game {0} not found", miniGame));
        return;
    }
    titleText->SetText(Tr(look->TitleLocalizationKey));
    icon->SetSprite(IconSprite(look->Icon));
    InitOffers();
}

void CMiniGameBoostersMenu::InitOffers() {
    poolOffers->ReturnAllRunningInstances();
    int place = 0;
    for (const auto& set :
         playerDataManagerFacade->Store->GetOffersByPlacement(EDynamicOfferPlacement::LiveEventMiniGameBoosters)) {
        if (set->First().RemainingBuys > 0) {
            poolOffers->Get().item.Setup(set->Offers.front(), *this, place++);
        }
    }
}

void CMiniGameBoostersMenu::RefreshOffers() {
    for (CHammersMiniGameBoostOfferCard* card : poolOffers->UsedItems()) {
        card->Refresh();
    }
}

void CMiniGameBoostersMenu::OnContentMove() {
    const Rect view = GetViewContentBounds(*contentScrollRect);
    for (CHammersMiniGameBoostOfferCard* card : poolOffers->UsedItems()) {
        card->TrySendShowOfferAnalytics(view);
    }
}

} // namespace tramvik
