#pragma once

#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"

#include <vector>

namespace tramvik {

/// Packs pictures into shared pages as they come, so that their sprites are drawn in one batch.
class SpriteAtlas {
public:
    explicit SpriteAtlas(int pageSide = 1024, FilterMode pageFilter = FilterMode::Trilinear);

    /// A picture too large for a page gets a texture of its own.
    SpritePtr Add(Bitmap picture, std::string name = {});
    /// The sprite is there at once, while `painter` makes its picture on a worker thread.
    SpritePtr Add(Int2 size, std::function<Bitmap()> painter, std::string name = {});
    /// Gives the driver the next page now, unless the last is still half empty. That takes most of a frame, so call
    /// it behind a loading screen.
    void ReservePage();
    int PageCount() const { return static_cast<int>(pages.size()); }

private:
    struct Shelf {
        std::size_t page = 0;
        int bottom = 0;
        int height = 0;
        int used = 0;
    };

    Shelf& FindShelf(Int2 cell);

    int side;
    FilterMode filter;
    std::vector<TexturePtr> pages;
    TexturePtr reserved;
    std::vector<Shelf> shelves;
};

} // namespace tramvik
