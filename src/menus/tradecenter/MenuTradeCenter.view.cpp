/*
 * Registers the trade centre with the menu system and builds its window. Build makes the frame and
 * the tab bar, then two scrolling pages through the shared AddOffersPage, and ties each tab to its
 * page. The parts that change at run time go into the menu's fields, which the code in the other
 * source file relies on.
 */
#include "menus/tradecenter/MenuTradeCenter.h"

#include "art/kit/Kit.h"
#include "menus/tradecenter/MenuTradeCenterTabContent.h"
#include "menus/tradecenter/TradeCenterCategoryContainer.h"
#include "menus/tradecenter/TradeCenterCategoryPool.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/Currency.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

// A global object, so its constructor registers the menu during static initialisation, before any
// code asks for it by id. Build itself is handed over as a pointer for later use.
const CMenuRegistration tradeCenterMenu(ECityMenuId::TradeCenter,
                                        Template<CMenuTradeCenter>("TradeCenter", &CMenuTradeCenter::Build));

// Content is the component that runs the page and Block the view of one category in the strip.
// Block needs a static Build that can serve as a template.
template <class Content, class Block>
kit::Node AddOffersPage(kit::Node pages, const char* name, ETradeOfferTabId tabId) {
    // The first card lines up with the tabs, and the row goes on as far as the window's edge. Its scrollbar does not.
    const Padding overhang{.left = CTradeCenterCategoryPoolData::CategorySpacing / 2, .right = theme::GapHuge};
    // Negative insets make the page larger than its parent. With a CategorySpacing of 40 it starts
    // 20 further left, and the scrollbar below is inset by the same 20 to line up with the tabs
    // again.
    const auto page = pages.Box(name).Fill({.left = -overhang.left, .right = -overhang.right});
    const auto view = kit::ScrollArea(page, "Strip", AxisX).view;
    view["Scrollbar"].Dock(anchor::Bottom, theme::GapSmall, {overhang.left, overhang.right, 0, -2 * theme::GapSmall});
    auto& strip = view.Add<CTradeCenterCategoryPool>(tabId);
    // The strip makes its category blocks from this template, so shop and trade pages can share
    // the pool class and still show different cards.
    strip.viewTemplate = Template<Block>("Category", &Block::Build);
    page.Add<Content>(strip);
    return page;
}

} // namespace

CMenuTradeCenter& CMenuTradeCenter::Build(GameObject& root) {
    auto& menu = root.Add<CMenuTradeCenter>();
    const auto window = kit::Window(root, "Generic.TradeCenter");
    menu.UseWindow(window);
    menu.coinsDisplay =
        window.extras.Part<CCurrencyDisplay>("TradeCoins", ECurrency::TradeCoin, CCurrencyDisplay::EShopButton::None);

    const auto bar = kit::TabBar(window.body.Column(theme::GapSmall));
    const auto shopTab = kit::Tab(bar, "ShopTab", "TradeCenterMenu.Tab.Shop");
    const auto tradeTab = kit::Tab(bar, "TradeTab", "TradeCenterMenu.Tab.Trade");
    menu.shopTabMarker = CUiMarkerWrapper(shopTab);
    menu.tradeTabMarker = CUiMarkerWrapper(tradeTab);
    // Takes up the free room in the bar, so the countdown sits at the far end from the tabs.
    bar.Spacer();
    // The countdown component goes on the amount's text child, next to the label that it has to
    // write to.
    menu.countdown = kit::Amount(bar, "Refresh", "⏳", theme::Body.Colored(theme::SoftInk))["Text"].Add<CUiCountdown>();

    const auto pages = window.body.Box("Pages").Grow();
    const auto shop = AddOffersPage<CMenuTradeCenterShopTabContent, CTradeCenterCategoryContainerShop>(
        pages, "Offers", ETradeOfferTabId::Shop);
    const auto trade = AddOffersPage<CMenuTradeCenterTradeTabContent, CTradeCenterCategoryContainerTrade>(
        pages, "Trades", ETradeOfferTabId::Trade);
    menu.shopTabContent = shop;
    menu.tradeTabContent = trade;
    menu.AddTab(shopTab, shop);
    menu.AddTab(tradeTab, trade);
    // Lies on the parent of both pages, not in one of them, so a single text serves both tabs.
    // RefreshNoOffersHint switches it on and off.
    menu.noOffersText =
        pages.Label("NoOffers", theme::Heading.Colored(theme::SoftInk), "TradeCenterMenu.NoOffers").At(anchor::Center);
    return menu;
}

} // namespace tramvik
