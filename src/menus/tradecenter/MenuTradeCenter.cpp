/*
 * Runs the trade centre's window: it passes the managers on to the two tabs, keeps the tab markers
 * and the refresh countdown going while the menu is open, and finds the tab that has an ad offer.
 * Construct stores the references that Init then dereferences, so it has to come first. Opening
 * sets up the markers, countdown and coin display, and closing undoes that. The tabs can call the
 * marker and countdown methods again in between.
 */
#include "menus/tradecenter/MenuTradeCenter.h"

#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/tradecenter/MenuTradeCenterGoTo.h"
#include "menus/tradecenter/MenuTradeCenterTabContent.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/hints/HintArrowController.h"

#include <algorithm>

namespace tramvik {

namespace {

/// Of the first free offer.
int FreePurchasesIn(const TradeCenterOffers& offers) {
    // Stops at the first match and does not add up several free offers. With a paid offer, a free
    // one with 2 purchases left and a free one with 3 left, the result is 2.
    const auto free =
        std::ranges::find_if(offers, [](const TradeCenterOfferPtr& offer) { return offer->Price.IsFree; });
    return free == offers.end() ? 0 : (*free)->RemainingPurchaseCount();
}

} // namespace

void CMenuTradeCenter::Construct(Container& container, CMainMenu& menu, CPlayerDataManagerFacade& managers,
                                 CHintArrowController& arrows) {
    diContainer = container;
    mainMenu = menu;
    facade = managers;
    arrowController = arrows;
}

CMenuBase& CMenuTradeCenter::Init(CMenuManagerBase& menuManager) {
    countdown->Init(Bind(this, &CMenuTradeCenter::CountdownText));
    coinsDisplay->Init(*mainMenu, *facade);
    // The tabs get their managers before the base class is initialised, so they are ready for
    // whatever the base does with them.
    shopTabContent->Init(*this, *diContainer, *facade, *arrowController);
    tradeTabContent->Init(*this, *diContainer, *facade, *arrowController);
    return CTabMenuBase::Init(menuManager);
}

void CMenuTradeCenter::MenuOpenStart() {
    SetShopMarker();
    SetTradeMarker();
    StartCountdown();
    coinsDisplay->OnUnhidden();
    CTabMenuBase::MenuOpenStart();
}

// Undoes what MenuOpenStart set up. It waits for the end of the closing, so the markers and the
// countdown stay in place until then.
void CMenuTradeCenter::MenuCloseEnd() {
    coinsDisplay->OnHidden();
    countdown->SetEnabled(false);
    shopTabMarker.Recycle();
    tradeTabMarker.Recycle();
    CTabMenuBase::MenuCloseEnd();
}

void CMenuTradeCenter::SetActiveTab(ETradeOfferTabId tabId) {
    if (tabId != ETradeOfferTabId::None) {
        // The ids count from 1 and the tabs from 0, so an id of value 1 switches to tab 0. The
        // enum's values have to follow the order in which Build adds the tabs.
        SwitchTab(ToUnderlying(tabId) - 1);
    }
}

// The shop wins when both tabs have an offer. The tab's content keeps ownership of the helper, so
// the pointer must not be deleted or outlive the menu.
CMenuTradeCenterGoTo* CMenuTradeCenter::GetTabGoToWithAdsOffer() const {
    if (shopTabContent->GoToHelper->HasAdOffer()) {
        return shopTabContent->GoToHelper.get();
    }
    return tradeTabContent->GoToHelper->HasAdOffer() ? tradeTabContent->GoToHelper.get() : nullptr;
}

void CMenuTradeCenter::SetShopMarker() {
    // Passed on as a function and not as a finished number. With 2 free purchases left and 1
    // special offer it gives 3, which the Number style can show.
    const auto count = [this] {
        return FreePurchasesIn(facade->TradeCenter->Offers()) + facade->TradeCenter->GetCountSpecialOffers();
    };
    shopTabMarker.Set(*mainMenu->MarkerManager, Bind(this, count), EUiMarkerType::Critical, EUiMarkerTextType::Number);
}

void CMenuTradeCenter::SetTradeMarker() {
    const auto count = [this] { return FreePurchasesIn(facade->TradeCenter->TradeOffers()); };
    // An exclamation mark in place of the number, as this tab announces that there is something
    // free and not how much.
    tradeTabMarker.Set(*mainMenu->MarkerManager, Bind(this, count), EUiMarkerType::Critical,
                       EUiMarkerTextType::ExclamationMark);
}

void CMenuTradeCenter::StartCountdown() {
    // The target is set before the countdown is enabled, so it does not start on an old time. It
    // comes from the server's time data and not from the device's clock.
    countdown->SetTargetTime(CServerHits::Current().ServerTime->DayRefreshTime);
    countdown->SetEnabled(true);
}

std::string CMenuTradeCenter::CountdownText(std::int64_t secondsLeft) const {
    return Tr("TradeCenterMenu.Shop.RefreshCountdown",
              CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(secondsLeft));
}

void CMenuTradeCenter::RefreshNoOffersHint(bool visible) {
    noOffersText->SetActive(visible);
}

} // namespace tramvik
