#pragma once

#include "art/kit/Kit.h"

namespace tramvik {

/// The card that the views of all tiles start from.
namespace shop {

inline constexpr float TileGap = 10;
inline constexpr float TileHeight = 620;
/// Two of these stand in one column.
inline constexpr float HalfTileHeight = (TileHeight - TileGap) / 2;

/// A colour of the theme as the backdrop of a picture, and the light on that.
constexpr Color Backdrop(Color color) {
    return theme::Lighter(color, 0.12f);
}
constexpr Color Glow(Color color) {
    return theme::Lighter(color, 0.75f).WithAlpha(0.85f);
}

struct TileParts {
    /// A column under the art, for a line of text and the button. They gather at its foot.
    kit::Node card;
    kit::Node art;
    kit::Node glow;
    kit::Node title;
    /// The part of the art that the title leaves free. Pin pictures to it.
    kit::Node stage;
    float buttonHeight;
    /// The side of a picture that fills the stage.
    float pictureSize;
};

TileParts Tile(GameObject& root, Color color, Vec2 size);
/// A line under the art.
kit::Node Description(const TileParts& tile, const kit::Words& words = {});
/// A dark chip at the foot of the stage, with a white "Text".
kit::Node StageChip(const TileParts& tile, std::string name, const Picture& icon = {});
/// Makes `root` the light pane of one of the packs on an offer's card. Its goods stand above the foot, on which the
/// button lies.
kit::Node PackPane(GameObject& root, Vec2 size);
inline constexpr float PackFootHeight = 110;
/// A row of tiles at the left of a segment.
kit::Node TileRow(GameObject& segment);

} // namespace shop

} // namespace tramvik
