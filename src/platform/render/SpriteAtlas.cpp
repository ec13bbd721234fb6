#include "platform/render/SpriteAtlas.h"

#include "platform/render/Graphics.h"
#include "platform/render/gl/TextureObject.h"

namespace tramvik {
namespace {

/// Cells are multiples of this, with half of it clear on each side, so that mipmaps keep neighbours apart.
constexpr int AtlasGrid = Texture::MipmapGrid;
constexpr int AtlasMargin = AtlasGrid / 2;

} // namespace

SpriteAtlas::SpriteAtlas(int pageSide, FilterMode pageFilter) : side(pageSide), filter(pageFilter) {}

SpritePtr SpriteAtlas::Add(Bitmap picture, std::string name) {
    const Int2 size(picture.Width(), picture.Height());
    return Add(size, [picture = std::move(picture)] { return picture; }, std::move(name));
}

SpritePtr SpriteAtlas::Add(Int2 size, std::function<Bitmap()> painter, std::string name) {
    const Int2 cell = (size + 2 * AtlasGrid - 1) / AtlasGrid * AtlasGrid;
    TexturePtr page;
    Int2 corner(0);
    if (cell.x > side || cell.y > side) {
        page = Texture::CreateUnpainted(cell, filter);
    } else {
        Shelf& shelf = FindShelf(cell);
        page = pages[shelf.page];
        corner = {shelf.used, shelf.bottom};
        shelf.used += cell.x;
    }
    page->Paint(corner, cell, [cell, painter = std::move(painter)] {
        Bitmap framed(cell.x, cell.y);
        framed.Paste(AtlasMargin, AtlasMargin, painter());
        return framed;
    });
    const Vec2 inside(corner + AtlasMargin);
    SpritePtr sprite = Sprite::Create(page, Rect::FromMinMax(inside, inside + Vec2(size)));
    sprite->name = std::move(name);
    return sprite;
}

void SpriteAtlas::ReservePage() {
    const bool hasRoom = !shelves.empty() && shelves.back().bottom + shelves.back().height < side / 2;
    if (!hasRoom && !reserved && graphics::IsDrawing()) {
        reserved = Texture::CreateUnpainted(Int2(side), filter);
        gl::TextureObject::Bind(*reserved);
    }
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
        pages.push_back(reserved ? std::move(reserved) : Texture::CreateUnpainted(Int2(side), filter));
        bottom = 0;
    }
    return shelves.emplace_back(Shelf{.page = pages.size() - 1, .bottom = bottom, .height = cell.y});
}

} // namespace tramvik
