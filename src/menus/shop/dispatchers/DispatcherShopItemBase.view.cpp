#include "menus/shop/dispatchers/DispatcherShopItemBase.h"

#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

shop::TileParts CDispatcherShopItemBase::BuildTile(Color color, float width) {
    const auto tile = shop::Tile(Object(), color, {width, shop::TileHeight});
    kit::Node(Object()).At(anchor::Left).GetRectTransform().SetPivot(anchor::Center);
    canvasGroup = Object().Add<CanvasGroup>();
    title = tile.title;
    visual = tile.stage.Icon("Portrait", 240).At(anchor::Center, {0, 10});
    background1 = tile.art;
    background2 = tile.glow;
    inactiveColor = color;
    activeColor = theme::Confirm;
    return tile;
}

} // namespace tramvik
