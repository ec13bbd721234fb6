#include "menus/shop/currencies/OfferwallShopItem.h"

#include "menus/shop/tiles/MultiplierStickers.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

COfferwallShopItem& COfferwallShopItem::Build(GameObject& root) {
    auto& item = root.Add<COfferwallShopItem>();
    const auto tile = shop::Tile(root, theme::Confirm, {Width, shop::TileHeight});
    kit::Words("Shop.Offerwall.Title").ShowIn(tile.title.Get<Label>());
    tile.stage.Icon("Tasks", 200, "📋").At(anchor::Center, {-40, 20});
    tile.stage.Icon("Cash", 180, IconRecipe{.emoji = "💵", .copies = 3}).At(anchor::Center, {60, -50});
    item.offerwallMultiplierSticker =
        tile.stage.Part<COfferwallMultiplierSticker>("Bonus").At(anchor::TopRight, {-theme::Gap, 0});
    shop::Description(tile, "Shop.Offerwall.Description");
    item.hintArrowTarget = OnTap(kit::Button(tile.card, "Buy", kit::Role::Special, "Shop.Offerwall.Button"),
                                 Bind(&item, &COfferwallShopItem::OnButton));
    return item;
}

} // namespace tramvik
