#include "menus/shop/vehicles/ShopMenuVehicleBox.h"

#include "crate/menus/PityGatchaDisplay.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopTile.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CShopMenuVehicleBox& CShopMenuVehicleBox::Build(GameObject& root, Vec2 size, const SSetup& setup) {
    auto& item = root.Add<CShopMenuVehicleBox>();
    item.box = setup;
    const auto tile = item.BuildTile(setup.color, size, setup.contents);
    const auto orKeys = shop::StageChip(tile, "AlternativePrice", "🔑");
    item.alternativePrice = orKeys;
    item.alternativePriceIcon = orKeys["Icon"];
    item.alternativePriceText = orKeys["Text"];

    tile.card.Column(4);
    item.description = shop::Description(tile);
    item.pityGatchaDisplay = tile.card["Middle"].Part<CPityGatchaDisplay>("Pity");
    const auto button = tile.card.Row("Buttons", 0).Part<CPriceButton>("Buy", kit::Role::Spend).Grow();
    item.buyButton = OnTap(button, Bind(&item, &CShopMenuVehicleBox::Buy));
    item.price = button;
    item.keysMarker.Holder = button;
    // Its words stand above the price in keys.
    item.lock = kit::Node(root)
                    .Part<CShopLockCover>("Lock", setup.unlockLevel, setup.unlockSeenFlag)
                    .Pad(Padding{.bottom = theme::GapHuge * 3});
    return item;
}

} // namespace tramvik
