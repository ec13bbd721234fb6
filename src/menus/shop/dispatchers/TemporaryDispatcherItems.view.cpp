#include "menus/shop/dispatchers/TemporaryDispatcherItems.h"

#include "art/kit/Rays.h"
#include "config/game/ConfigStaticGame.h"
#include "menus/shop/dispatchers/DispatcherShopWidgets.h"
#include "menus/shop/tiles/ShopCashButton.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

CDispatcherShopCountdown& AddTimeLeft(const shop::TileParts& tile) {
    return CDispatcherShopCountdown::Build(shop::StageChip(tile, "TimeLeft", "⏱️"));
}

/// A column at the foot of the card, for a duration's bubble over its button.
kit::Node TermColumn(kit::Node parent) {
    return parent.Column("Term", 12).Grow().Align(anchor::Bottom);
}

kit::Node TermsRow(const shop::TileParts& tile, const kit::Words& description) {
    tile.card.Column(4).Align(anchor::Top);
    tile.card["Middle"].Label("Description", theme::Caption, description);
    return tile.card.Row("Terms", shop::TileGap);
}

} // namespace

CDispatcherForAdShopItem& CDispatcherForAdShopItem::Build(GameObject& root) {
    auto& item = root.Add<CDispatcherForAdShopItem>();
    const auto tile = item.BuildTile(theme::Navigate, 340);
    item.countdown = AddTimeLeft(tile);

    const auto term = TermColumn(TermsRow(tile, "ShopMenu.Dispatchers.ForAd"));
    item.durationBubble = term.Part<CDispatcherDurationBubble>("Duration");
    const auto button = kit::Button(term, "Buy", kit::Role::Special);
    button.Get<Button>().OnClick.AddListener(Bind(&item, &CDispatcherForAdShopItem::OnBuyButton));
    button.Add<DeliberateTaps>();
    item.buyButton = button;
    item.buyButtonText = button["Caption"].Add<CUiCountdown>();
    item.lock = kit::Node(root).Part<CShopLockCover>("Lock", CConfigStaticGame::DispatcherForAdUnlockLevel,
                                                     ECustomPlayerData::DispatcherForAdUnlockSeen);
    return item;
}

CDispatcherTemporaryShopPack& CDispatcherTemporaryShopPack::Build(GameObject& root) {
    auto& item = root.Add<CDispatcherTemporaryShopPack>();
    const auto tile = item.BuildTile(theme::Special, 400);
    kit::Words("ShopMenu.Dispatchers.TemporaryPack").ShowIn(*item.title);
    kit::Rays(tile.stage, 360, theme::White).Object().SetAsFirstSibling();
    for (const Vec2& place : {Vec2(-96, 52), Vec2(96, 52), Vec2(0, -58)}) {
        item.visuals.push_back(tile.stage.Icon("Member", 180).At(anchor::Center, place));
    }

    const auto term = TermColumn(TermsRow(tile, "ShopMenu.Dispatchers.TemporaryPack.Description"));
    item.duration = term.Part<CDispatcherDurationBubble>("Duration");
    item.buyButton = term.Row("Buttons", 0)
                         .Part<CShopMoneyButton>("Buy", Bind(&item, &CDispatcherTemporaryShopPack::OnBuyButton))
                         .Grow();
    return item;
}

CDispatcherTemporaryShopItem& CDispatcherTemporaryShopItem::Build(GameObject& root, EDispatcher dispatcher) {
    auto& item = root.Add<CDispatcherTemporaryShopItem>();
    item.id = dispatcher;
    const auto tile = item.BuildTile(theme::Navigate, 380);
    item.countdown = AddTimeLeft(tile);
    const auto ribbon = shop::StageChip(tile, "Required", "🔒");
    item.locked = ribbon;
    item.lockedText = ribbon["Text"];

    const auto terms = TermsRow(tile, "ShopMenu.Dispatchers.Temporary");
    const auto addTerm = [&](STerm& term, const std::string& name) {
        const auto column = TermColumn(terms);
        term.bubble = column.Part<CDispatcherDurationBubble>(name + "Duration");
        const Action<> buy = Bind(&item, [&item, &term] { item.OnBuyButton(term); });
        term.button = column.Row("Buttons", 0).Part<CShopCashButton>("Buy" + name, buy).Grow();
    };
    addTerm(item.shortTerm, "Short");
    addTerm(item.longTerm, "Long");
    return item;
}

} // namespace tramvik
