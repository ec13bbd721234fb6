/*
 * Keeps the shop's tabs and the status bar's shop button up to date with the player's progress. A
 * tab works out its lock and its marker whenever Refresh() is called, while the status bar button
 * subscribes to the player data and refreshes itself. Both stay quiet about news until the
 * tutorial has reached TrainClaimed, apart from the boxes counted on the vehicles tab.
 */
#include "menus/shop/ShopButtons.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "platform/canvas/controls/Button.h"
#include "platform/tween/Tweens.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/CustomPlayerData.h"
#include "protocol/ids/TutorialState.h"
#include "ui/effects/PulseController.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/tooltips/UiSimpleTooltip.h"

namespace tramvik {

// Has to run before Refresh(), which uses these references unchecked.
void CShopTabButton::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CPulseController& pulses) {
    facade = managers;
    mainMenu = menu;
    pulseController = pulses;
}

// A level of 0 means that the tab asks for no level of its own.
int CShopTabButton::UnlockLevel() const {
    switch (Tab()) {
    case EShopMenuTab::BestOffer:
        return CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL;
    case EShopMenuTab::SkipIts:
        return CConfigStaticStoreSortiment::SKIP_ITS_UNLOCK_LEVEL;
    default:
        return 0;
    }
}

void CShopTabButton::Refresh() {
    // TODO(CSpecialOffersShopSegment): unlock the first tab at its level, and give it its marker.
    SetIsLocked(Tab() == EShopMenuTab::BestOffer || !facade->Progress->HasReached(UnlockLevel()));
    // The flag is written at the first refresh that finds the tab unlocked, so the tab bounces
    // once for a player and not on each refresh.
    if (Tab() == EShopMenuTab::SkipIts && !isLocked &&
        !facade->CustomFlags->GetValueBool(ECustomPlayerData::SkipItsUnlockSeen)) {
        facade->CustomFlags->SetBool(ECustomPlayerData::SkipItsUnlockSeen, true);
        tweens::PunchScale(GetTransform(), Vec3(0.1f), 0.5f, 0).SetDelay(0.5f).SetLoops(2);
    }

    const int boxes = Tab() == EShopMenuTab::Vehicles ? facade->Store->CratesMarkerValue() : 0;
    // Boxes win over other news. Three boxes give a critical marker with the number 3; no boxes
    // but some news give the value 1 with an exclamation mark; neither gives 0.
    const int value = boxes > 0 ? boxes : static_cast<int>(HasNews());
    marker.Recycle();
    // The value is captured as a copy, so the marker shows the state of this refresh and needs
    // another one to change.
    marker.Set(*mainMenu->MarkerManager, Unowned([value] { return value; }),
               boxes > 0 ? EUiMarkerType::Critical : EUiMarkerType::Info,
               boxes > 0 ? EUiMarkerTextType::Number : EUiMarkerTextType::ExclamationMark, &Object());
}

bool CShopTabButton::HasNews() const {
    if (facade->Progress->TutorialState() < ETutorialState::TrainClaimed) {
        return false;
    }
    if (Tab() == EShopMenuTab::Dispatchers) {
        const EDispatcher next = facade->Dispatchers->NextDispatcherForSale(EDispatcherType::Permanent);
        // The dispatcher is news only if the player could hire them now as far as the level goes;
        // the price isn't considered. The check for None guards the config lookup.
        return next != EDispatcher::None &&
               facade->Progress->HasReached(CConfigStatic::Dispatchers()[next]->unlockLevel);
    }
    constexpr std::array ForKeys{EProductId::VehicleBoxKeys, EProductId::AdvancedVehicleBoxKeys,
                                 EProductId::SpecialItemBoxKeys};
    // One affordable product among the three is enough. Each of them must be an internal store
    // product, since the result of the cast is used unchecked.
    return Tab() == EShopMenuTab::Vehicles && std::ranges::any_of(ForKeys, [this](EProductId id) {
               return facade->Currency->HaveCurrency(
                   CConfigStatic::StoreSortiment().GetProduct(id)->As<CProductInternalStore>()->price);
           });
}

void CShopTabButton::ShowTooltipOnTabLocked() {
    // A tab can be locked although its level is reached. Naming a level would then mislead, so the
    // player reads that there are no offers.
    if (facade->Progress->HasReached(UnlockLevel())) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.NoSpecialOffers");
        return;
    }
    CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.TabLockedTooltip", UnlockLevel());
    // Points the eye at the level display, which shows what is still lacking.
    pulseController->Pulse(EPulseTarget::Level);
}

void CShopMainMenuButton::Init(CMainMenu& menu, CPlayerDataManagerFacade& managers) {
    mainMenu = menu;
    facade = managers;
    // The handlers are added, not replaced, so Init is meant to be called once per button.
    facade->Store->OnScrewBoxStateChanged += Bind(this, &CShopMainMenuButton::RefreshMarker);
    facade->Currency->OnChange += Bind(this, &CShopMainMenuButton::RefreshMarker);
    facade->Progress->OnSeenLevelChanged += Bind(this, [this](int) { RefreshMarker(); });
    // The events only report changes, so the starting value has to be fetched here.
    RefreshMarker();
}

void CShopMainMenuButton::RefreshMarker() {
    // TODO(CSpecialOffersShopSegment): count the special offers too.
    const int value =
        facade->Progress->TutorialState() < ETutorialState::TrainClaimed ? 0 : facade->Store->CratesMarkerValue();
    marker.Set(*mainMenu->MarkerManager, Unowned([value] { return value; }), EUiMarkerType::Critical,
               EUiMarkerTextType::Number, &Object());
}

} // namespace tramvik
