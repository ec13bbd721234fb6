#include "menus/shop/currencies/CurrencyShopItem.h"

#include "core/assets/ids/CurrencySpritePlacement.h"
#include "menus/shop/tiles/ShopCashButton.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

shop::TileParts CCurrencyShopItem::BuildPack(Vec2 size, Color plainColor) {
    const auto tile = shop::Tile(Object(), plainColor, size);
    productIcon = tile.stage.Icon("Picture", tile.pictureSize).At(anchor::Center);
    background = CCurrencyShopItemBackground::Build(Object(), tile, plainColor);

    const bool isHalf = size.y <= shop::HalfTileHeight;
    const auto amount =
        isHalf ? kit::Amount(tile.art, "Amount", {}, theme::OnScene(theme::Heading)).At(anchor::Top, {0, -10})
               : kit::Amount(tile.card["Middle"], "Amount", {}, theme::Title);
    rewardValue = amount["Text"];
    rewardUnit = amount["Icon"].Add<CCurrencyIcon>(ECurrencySpritePlacement::ShopRewardUnit);
    if (!isHalf) {
        title = tile.title;
    }

    const Action<> buy = Bind(this, &CCurrencyShopItem::OnBuyBtn);
    const auto buttons = tile.card.Row("Buttons", 0);
    cashButton = buttons.Part<CShopCashButton>("Buy", buy, tile.buttonHeight).Grow();
    moneyButton = buttons.Part<CShopMoneyButton>("Buy", buy, tile.buttonHeight).Grow();
    return tile;
}

CCurrencyShopItem& CCurrencyShopItem::Build(GameObject& root, Vec2 size) {
    auto& item = root.Add<CCurrencyShopItem>();
    item.BuildPack(size, theme::Navigate);
    return item;
}

CShopSkipItsItem& CShopSkipItsItem::Build(GameObject& root, Vec2 size) {
    auto& item = root.Add<CShopSkipItsItem>();
    const auto tile = item.BuildPack(size, theme::Special);
    const auto bonus = kit::Chip(tile.art, "Bonus", theme::Danger).At(anchor::Bottom, {0, -14});
    item.bonusVisual = bonus;
    item.bonusAmount = bonus.Label("Text", theme::OnColor(theme::Heading));
    return item;
}

} // namespace tramvik
