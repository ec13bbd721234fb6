/*
 * Fills a tab's strip with offers when the menu opens and again when new data is loaded while it
 * is open. The shared class does the laying out and asks the concrete tab for its list through
 * Offers, which reads it from the trade centre manager each time. Init has to run before the menu
 * opens, since it supplies the menu, the managers and the pool's container.
 */
#include "menus/tradecenter/MenuTradeCenterTabContent.h"

#include "menus/tradecenter/MenuTradeCenter.h"
#include "menus/tradecenter/TradeCenterCategoryPool.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "protocol/ids/Region.h"
#include "ui/widgets/hints/HintArrowController.h"

#include <algorithm>

namespace tramvik {

CMenuTradeCenterTabContent::CMenuTradeCenterTabContent(CTradeCenterCategoryPool& strip) : categoriesPool(strip) {}

void CMenuTradeCenterTabContent::InitStrip(CMenuTradeCenter& menu, Container& container,
                                           CPlayerDataManagerFacade& managers) {
    parentMenu = menu;
    facade = managers;
    categoriesPool->Init(container, *this);
}

CMenuTradeCenter& CMenuTradeCenterTabContent::ParentMenu() const {
    // The base keeps the menu under a more general type. The cast to a reference throws if the tab
    // was given some other kind of menu.
    return dynamic_cast<CMenuTradeCenter&>(*parentMenu);
}

void CMenuTradeCenterTabContent::OnMenuOpenStart() {
    RegisterDailyRefresh(true);
    ShowOffers();
}

void CMenuTradeCenterTabContent::ShowOffers() {
    categoriesPool->Set(Offers());
    categoriesPool->SetActive(true);
    categoriesPool->StartCardsAnimation();
    // Asked after Set, so that the hint goes by the data of the strip just laid out.
    ParentMenu().RefreshNoOffersHint(categoriesPool->Data.empty());
}

void CMenuTradeCenterTabContent::RecycleOffers() {
    categoriesPool->SetActive(false);
}

// Calls must stay paired: opening adds the listener and the start of closing removes it. Both
// sides bind the same object and method.
void CMenuTradeCenterTabContent::RegisterDailyRefresh(bool registers) {
    const auto listener = Bind(this, &CMenuTradeCenterTabContent::OnDailyRefresh);
    if (registers) {
        facade->RefreshUser->OnNewDataLoaded += listener;
    } else {
        facade->RefreshUser->OnNewDataLoaded -= listener;
    }
}

// New data can change either tab's offers, so both markers are set again and not just this tab's.
void CMenuTradeCenterTabContent::OnDailyRefresh() {
    ShowOffers();
    ParentMenu().StartCountdown();
    ParentMenu().SetShopMarker();
    ParentMenu().SetTradeMarker();
}

void CMenuTradeCenterShopTabContent::Init(CMenuTradeCenter& menu, Container& container,
                                          CPlayerDataManagerFacade& managers, CHintArrowController& arrows) {
    InitStrip(menu, container, managers);
    // Made after the strip is set up, so the pool's Init must not count on the helper.
    GoToHelper = std::make_unique<CMenuTradeCenterShopGoTo>(*this, arrows);
}

const TradeCenterOffers& CMenuTradeCenterShopTabContent::Offers() const {
    return facade->TradeCenter->Offers();
}

// Counts offers paid with a video that can still be purchased. Free offers don't count, and an
// empty list gives false.
bool CMenuTradeCenterShopTabContent::HasAdOffer() const {
    return std::ranges::any_of(
        Offers(), [](const TradeCenterOfferPtr& offer) { return offer->Price.ForAd && offer->CanPurchase(); });
}

void CMenuTradeCenterTradeTabContent::Init(CMenuTradeCenter& menu, Container& container,
                                           CPlayerDataManagerFacade& managers, CHintArrowController& arrows) {
    InitStrip(menu, container, managers);
    GoToHelper = std::make_unique<CMenuTradeCenterTradeGoTo>(*this, arrows);
}

const TradeCenterOffers& CMenuTradeCenterTradeTabContent::Offers() const {
    return facade->TradeCenter->TradeOffers();
}

void CMenuTradeCenterTradeTabContent::TradeOffer(CPlayerDataTradeCenterOffer& offer, RectTransform& source) {
    facade->TradeCenter->BuyOffer(offer, &source, true, ERegion::None);
    // The trade may have used up an offer that the marker stood for.
    ParentMenu().SetTradeMarker();
}

} // namespace tramvik
