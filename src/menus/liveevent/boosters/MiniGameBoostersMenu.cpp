#include "menus/liveevent/boosters/MiniGameBoostersMenu.h"

#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/liveevent/boosters/HammersMiniGameBoostOfferCard.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/managers/MenuRegistration.h"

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
    const auto window =
        menu.BuildWindow({}, Template<CHammersMiniGameBoostOfferCard>("Offer", &CHammersMiniGameBoostOfferCard::Build));
    menu.titleText = window.title;
    DressForLiveEvent(window.header);
    const auto icon = window.header.Icon("Icon", theme::IconMedium);
    icon.Object().SetSiblingIndex(window.title.Object().SiblingIndex());
    menu.icon = icon;
    return menu;
}

void CMiniGameBoostersMenu::SetMiniGameTemplate(EMiniGame miniGame) {
    const auto* look = std::ranges::find(Templates, miniGame, &SMiniGameMenuTemplate::Id);
    if (look == std::end(Templates)) {
        CDebug::LogError(Format("The menu of tools has no title or icon for the mini-game {0}", miniGame));
        return;
    }
    titleText->SetText(Tr(look->TitleLocalizationKey));
    icon->SetSprite(IconSprite(look->Icon));
    InitOffers();
}

void CMiniGameBoostersMenu::InitOffers() {
    ItemList<CDataDynamicOffer> offers;
    for (const auto& set :
         playerDataManagerFacade->Store->GetOffersByPlacement(EDynamicOfferPlacement::LiveEventMiniGameBoosters)) {
        if (CPlayerDataStoreManager::IsOnSale(set->First())) {
            offers.push_back(set->Offers.front());
        }
    }
    ShowOffers(offers);
}

} // namespace tramvik
