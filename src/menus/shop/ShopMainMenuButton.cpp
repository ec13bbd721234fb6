/*
 * Opens the shop from the status bar and shows how much waits there. Init connects the click and
 * ties one refresh method to every event that can change the count, and that method recomputes the
 * whole value each time.
 */
#include "menus/shop/ShopMainMenuButton.h"

#include "art/kit/Kit.h"
#include "engine/events/Follow.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/TutorialState.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CShopMainMenuButton::Init(CMenuManagerGlobal& menus, CMainMenu& menu, CPlayerDataManagerFacade& managers) {
    mainMenu = menu;
    facade = managers;
    Object().Get<Button>().OnClick.AddListener(Bind(&menus, [&menus] { menus.OpenShop(); }));
    // A new source for the count needs its event in this list, or the marker goes stale until
    // another one fires.
    Follow(true, Bind(this, &CShopMainMenuButton::RefreshMarker), facade->Store->OnScrewBoxStateChanged,
           facade->Store->OnDynamicOffersChanged, facade->Progress->OnSeenLevelChanged,
           facade->RefreshUser->OnNewDataLoaded, facade->Currency->OnChange);
    RefreshMarker();
}

void CShopMainMenuButton::RefreshMarker() {
    const CPlayerDataStoreManager& store = *facade->Store;
    // Boxes and special offers add up, so 2 boxes and 1 offer show 3. Before TrainClaimed the
    // count is held at 0.
    const int value = facade->Progress->TutorialState() < ETutorialState::TrainClaimed
                          ? 0
                          : store.CratesMarkerValue() + store.SpecialOffersMarkerValue();
    marker.Set(*mainMenu->MarkerManager, value, EUiMarkerType::Critical, EUiMarkerTextType::Number, &Object());
    Object().Get<kit::ButtonFace>().SetIcon(IconRecipe{.emoji = "🛒", .badge = value > 0 ? "🎁" : ""});
}

} // namespace tramvik
