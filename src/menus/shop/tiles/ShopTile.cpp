/*
 * Lays out the frame that shop tiles share, with art above and a foot for text and button below.
 * Tile picks one of two sets of measures by the height and hands back the nodes: Description then
 * writes into its card and StageChip onto its stage. PackPane and TileRow do not need a Tile.
 */
#include "menus/shop/tiles/ShopTile.h"

#include "platform/canvas/Shape.h"

namespace tramvik {

shop::TileParts shop::Tile(GameObject& root, Color color, Vec2 size) {
    const bool isHalf = size.y <= HalfTileHeight;
    const float footHeight = isHalf ? 96 : 212;
    const float titleHeight = isHalf ? 56 : 84;
    const float artHeight = size.y - footHeight;
    // A tall tile of 620 has 620 - 212 = 408 of art, of which the title takes 84, so 324 less a
    // gap remain. A half one of 305 has 209 less 56, so 153 less a gap. In a narrow tile the width
    // is the limit instead.
    const float pictureSize = std::min(artHeight - titleHeight - theme::Gap, size.x - 2 * theme::GapLarge);

    const auto card = kit::Card(kit::Node(root).Column(0).Size(size)).Grow().Column(12).Pad(theme::Gap);
    const auto art = kit::CardArt(card, Backdrop(color), artHeight);
    art.Paint({.corners = Corners::Top(theme::CardCorner), .bottom = theme::White.WithAlpha(0.7f)});
    const auto stage = art.Box("Stage").Fill({.top = titleHeight - theme::GapSmall});
    const auto glow = stage.Box("Glow").Size(Vec2(pictureSize * 0.9f)).At(anchor::Center);
    glow.Paint({.corners = theme::Round, .softness = pictureSize * 0.3f}).Tint(Glow(color));
    const auto title = art.Label("Title", theme::OnScene(isHalf ? theme::Heading.Sized(28) : theme::Heading))
                           .Dock(anchor::Top, titleHeight, Padding::Symmetric(theme::Gap, 0));
    // Description looks this box up by its name, so it can be called for tall tiles only.
    if (!isHalf) {
        card.Box("Middle").Grow().Column(0).Align(anchor::Center);
    }
    return {card, art, glow, title, stage, isHalf ? theme::SmallButtonHeight : theme::ButtonHeight, pictureSize};
}

kit::Node shop::Description(const TileParts& tile, const kit::Words& words) {
    return tile.card["Middle"].Label("Description", theme::Caption.Wrapped(), words);
}

kit::Node shop::StageChip(const TileParts& tile, std::string name, const Picture& icon) {
    const auto chip = kit::Chip(tile.stage, std::move(name), theme::HudPill).At(anchor::Bottom, {0, 12});
    if (icon.sprite) {
        chip.Icon("Icon", theme::IconSmall, icon);
    }
    chip.Label("Text", theme::SmallStrong.Colored(theme::White));
    return chip;
}

kit::Node shop::PackPane(GameObject& root, Vec2 size) {
    return kit::Node(root).Size(size).Paint({.corners = theme::CardCorner,
                                             .top = theme::White.WithAlpha(0.5f),
                                             .bottom = theme::White.WithAlpha(0.2f),
                                             .borderWidth = 3,
                                             .borderColor = theme::White.WithAlpha(0.8f)});
}

kit::Node shop::TileRow(GameObject& segment) {
    return kit::Node(segment).Row("Tiles", TileGap).At(anchor::Left);
}

} // namespace tramvik
