#include "menus/shop/dispatchers/DispatcherPermanentShopItem.h"

#include "art/kit/Rays.h"
#include "menus/shop/tiles/ShopCashButton.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "menus/shop/tiles/ShopTile.h"

namespace tramvik {

CDispatcherPermanentShopItem& CDispatcherPermanentShopItem::Build(GameObject& root) {
    auto& item = root.Add<CDispatcherPermanentShopItem>();
    const auto tile = item.BuildTile(theme::Navigate, 340);
    const auto lock = shop::StageChip(tile, "LevelLock", "🔒");
    item.levelLock = lock;
    item.levelLockText = lock["Text"];
    shop::Description(tile, "ShopMenu.Dispatchers.Permanent");
    const auto button = tile.card.Row("Buttons", 0)
                            .Part<CShopCashButton>("Buy", Bind(&item, &CDispatcherPermanentShopItem::OnBuyButton));
    item.buyButton = button.Grow();
    item.availableMarker.Holder = button;
    return item;
}

CDispatcherPermanentShopPack& CDispatcherPermanentShopPack::Build(GameObject& root) {
    auto& item = root.Add<CDispatcherPermanentShopPack>();
    const auto tile = item.BuildTile(theme::Spend, 340);
    kit::Rays(tile.stage, 340, theme::White).Object().SetAsFirstSibling();
    const auto bonus = kit::Chip(tile.stage, "Bonus", theme::Danger).At(anchor::Bottom, {0, 12});
    bonus.Label("Plus", theme::OnColor(theme::Heading), kit::Literal("+"));
    item.currencyRewardIcon = bonus.Icon("Icon", 48);
    item.currencyRewardText = bonus.Label("Amount", theme::OnColor(theme::Heading));
    shop::Description(tile, "ShopMenu.Dispatchers.PermanentPack");
    const auto button = tile.card.Row("Buttons", 0)
                            .Part<CShopMoneyButton>("Buy", Bind(&item, &CDispatcherPermanentShopPack::OnBuyButton));
    item.buyButton = button.Grow();
    item.availableMarker.Holder = button;
    return item;
}

} // namespace tramvik
