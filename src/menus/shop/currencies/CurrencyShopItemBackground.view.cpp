#include "menus/shop/currencies/CurrencyShopItemBackground.h"

#include "art/kit/Rays.h"
#include "menus/shop/tiles/ShopTile.h"

namespace tramvik {

CCurrencyShopItemBackground& CCurrencyShopItemBackground::Build(GameObject& root, const shop::TileParts& tile,
                                                                Color plainColor) {
    auto& background = root.Add<CCurrencyShopItemBackground>();
    background.bg = tile.art;
    background.bgFx = tile.glow;
    background.hardCurrencyColor = theme::Spend;
    background.softCurrencyColor = plainColor;
    background.popularColor = theme::Special;

    const auto window = tile.art.Box("RaysWindow").Fill().Clip(theme::CardCorner);
    window.Object().SetAsFirstSibling();
    background.rays = kit::Rays(window, 620, theme::White.WithAlpha(0.8f)).At(anchor::Center, {0, -38}).Hidden();

    const auto ribbon = kit::Badge(tile.art, "Ribbon", theme::Danger).At(anchor::Bottom, {0, -14}).Hidden();
    background.mostPopular = ribbon;
    background.mostPopularText = ribbon["Text"];
    return background;
}

} // namespace tramvik
