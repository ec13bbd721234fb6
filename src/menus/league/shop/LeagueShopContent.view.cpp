/*
 * Builds the widgets of the shop tab and of one offer card and hands them to the fields that the
 * logic works with. A card has a foot shared by the price button and the sold-out row, and a lock
 * strip over its top; CLeagueShopItem::Repaint later decides which of them show. The tab builds no
 * cards directly: it gives the pool a template, which has to be there before
 * CLeagueShopContent::Init preloads views.
 */
#include "menus/league/shop/LeagueShopContent.h"

#include "art/kit/Kit.h"
#include "menus/league/LeagueCardDropIn.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/items/LeagueCover.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CLeagueShopItem& CLeagueShopItem::Build(GameObject& root) {
    constexpr float DropHeight = 100;
    auto& item = root.Add<CLeagueShopItem>();
    const auto card = kit::Card(kit::Node(root).Size(Size)).Fill().Column(theme::GapSmall).Align(anchor::Center);
    card.Pad(theme::Gap);
    item.dropIn = card.Add<CLeagueCardDropIn>(DropHeight, 0.2f);
    item.remainingCount = card.Label("Remaining", theme::Caption);
    const auto goods = card.Column("Goods", 0).Align(anchor::Center).Grow();
    item.reward = goods.Part<CRewardTile>("Reward", CRewardTile::SStyle{.iconSize = 112});
    item.title = goods.Label("Title", theme::SmallStrong);

    // The button and the sold-out row both fill this box, so swapping them leaves the rest of the
    // card where it is.
    const auto foot = card.Box("Foot").Height(theme::SmallButtonHeight);
    const auto buy = foot.Part<CPriceButton>("Buy", kit::Role::Confirm, kit::Words{}, theme::SmallButtonHeight).Fill();
    item.buyButton = buy;
    item.confirmOverlay = buy.Part<CUiConfirmOverlay>("Confirm");
    const auto sold = foot.Row("Sold", theme::GapSmall).Align(anchor::Center).Fill();
    sold.Icon("Icon", theme::IconSmall, Symbol::Check).Tint(theme::Confirm);
    sold.Label("Text", theme::Strong.Colored(theme::Confirm), "LeagueMenu.Shop.SoldOut");
    item.purchasedGraphics = sold;

    // Over the line of what remains, so that the goods stay in sight as something to play for.
    constexpr float LockHeight = 60;
    const auto locked = card.Row("Locked", theme::GapSmall).Align(anchor::Center).Pad(theme::GapSmall, 0);
    // The inset from below keeps 300 - 60 = 240 free and leaves just the top strip, whose upper
    // corners are rounded to follow the card.
    locked.Fill({.bottom = Size.y - LockHeight}).Paint({.corners = Corners::Top(theme::CardCorner)}).Tint(theme::Mist);
    item.lockedCover = locked.Part<CLeagueCover>("Cover", 48);
    item.lockedText = locked.Label("Text", theme::Caption.Sized(22).Colored(theme::Ink).Left().Wrapped()).Grow();
    item.lockedOverlay = locked;
    return item;
}

CLeagueShopContent& CLeagueShopContent::Build(GameObject& root, GameObject& menuHeader) {
    auto& content = root.Add<CLeagueShopContent>();
    // This row hangs under the menu's header, not under the tab's root, so SetActive has to switch
    // it separately from the tab.
    const auto top = kit::Node(menuHeader).Row("Shop", theme::GapLarge).Align(anchor::Right);
    content.header = top;
    content.countdown = top.Label("Refresh", theme::OnColor(theme::SmallStrong)).Add<CUiCountdown>();
    content.coinsDisplay =
        top.Part<CCurrencyDisplay>("Coins", ECurrency::LeagueCoin, CCurrencyDisplay::EShopButton::None);
    const auto list = kit::ScrollArea(root, "Offers", AxisX);
    content.pool = list.view.Fill().Add<CLeagueShopPool>();
    content.pool->viewTemplate = Template<CLeagueShopItem>("Offer", &CLeagueShopItem::Build);
    return content;
}

} // namespace tramvik
