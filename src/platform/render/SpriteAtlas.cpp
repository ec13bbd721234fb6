#include "platform/render/SpriteAtlas.h"

namespace tramvik {
namespace {

/// Cells are multiples of this, with half of it clear on each side, so that mipmaps keep neighbours apart.
constexpr int AtlasGrid = 8;
constexpr int AtlasMargin = AtlasGrid / 2;

} // namespace

SpriteAtlas::SpriteAtlas(int pageSide, FilterMode pageFilter) : side(pageSide), filter(pageFilter) {}

SpritePtr SpriteAtlas::Add(const Bitmap& picture, std::string name) {
    const Int2 size(picture.Width(), picture.Height());
    const Int2 cell = (size + 2 * AtlasGrid - 1) / AtlasGrid * AtlasGrid;
    SpritePtr sprite;
    if (cell.x > side || cell.y > side) {
        sprite = Sprite::Create(Texture::Create(picture, filter));
    } else {
        Shelf& shelf = FindShelf(cell);
        const Int2 corner = Int2(shelf.used, shelf.bottom) + AtlasMargin;
        shelf.used += cell.x;
        pages[shelf.page]->Write(corner.x, corner.y, picture);
        sprite = Sprite::Create(pages[shelf.page], Rect::FromMinMax(Vec2(corner), Vec2(corner + size)));
    }
    sprite->name = std::move(name);
    return sprite;
}

SpriteAtlas::Shelf& SpriteAtlas::FindShelf(Int2 cell) {
    for (Shelf& shelf : shelves) {
        const bool suitsHeight = shelf.height >= cell.y && shelf.height * 2 <= cell.y * 3;
        if (suitsHeight && shelf.used + cell.x <= side) {
            return shelf;
        }
    }
    int bottom = shelves.empty() ? side : shelves.back().bottom + shelves.back().height;
    if (bottom + cell.y > side) {
        pages.push_back(Texture::Create(Bitmap(side, side), filter));
        bottom = 0;
    }
    return shelves.emplace_back(Shelf{.page = pages.size() - 1, .bottom = bottom, .height = cell.y});
}

} // namespace tramvik
