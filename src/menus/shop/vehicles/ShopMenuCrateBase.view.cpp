/*
 * Adds to the plain shop tile what every crate tile shows, and keeps the nodes that the fade-in
 * and SetCrateVisual work on. The caller still has to set buyButton and lock.
 */
#include "menus/shop/vehicles/ShopMenuCrateBase.h"

#include "art/kit/Rays.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

shop::TileParts CShopMenuCrateBase::BuildTile(Color color, Vec2 size, std::array<const char*, 2> contents) {
    const auto tile = shop::Tile(Object(), color, size);
    title = tile.title;
    // Pinned, so that it can slide.
    card = tile.card.Fill();
    canvasGroup = Object().Add<CanvasGroup>();

    const bool isHalf = size.y <= shop::HalfTileHeight;
    const float side = tile.pictureSize;
    if (!isHalf) {
        kit::Rays(tile.stage, size.x, theme::White).Object().SetAsFirstSibling();
    }
    // For a side of 100, a half tile puts the pictures 68 to each side of a box 110 wide, so they
    // show beside it. A tall one puts them 26 aside and 30 up, where they rise above a box of 82.
    const Vec2 peep = isHalf ? Vec2(side * 0.68f, 0) : Vec2(side * 0.26f, side * 0.3f);
    tile.stage.Icon("Left", side * 0.44f, contents[0]).At(anchor::Center, {-peep.x, peep.y});
    tile.stage.Icon("Right", side * 0.44f, IconRecipe{.emoji = contents[1], .mirrored = true}).At(anchor::Center, peep);
    crateVisual = tile.stage.Part<CCrateRewardVisual>("Crate", isHalf ? side * 1.1f : side * 0.82f)
                      .At(anchor::Center, {0, isHalf ? 0 : -side * 0.08f});
    return tile;
}

} // namespace tramvik
