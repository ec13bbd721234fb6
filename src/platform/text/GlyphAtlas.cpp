#include "platform/text/GlyphAtlas.h"

#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "platform/text/DistanceField.h"
#include "platform/text/Emoji.h"
#include "platform/text/TextLayout.h"

#include <algorithm>
#include <map>

namespace tramvik {

namespace {

constexpr int FieldPixelsPerEm = 48;
constexpr int FieldSpread = 8;
constexpr int GlyphPageSide = 1024;
static_assert(GlyphAtlas::FieldRange == 2.0f * FieldSpread / FieldPixelsPerEm);

Bitmap PaintField(const GlyphBitmap& coverage) {
    const GlyphBitmap field = MakeDistanceField(coverage, FieldSpread);
    Bitmap picture(field.width, field.height, PixelFormat::Red);
    for (int y = 0; y < field.height; ++y) {
        std::copy_n(&field.pixels[y * field.width], field.width, picture.Row(field.height - 1 - y).begin());
    }
    return picture;
}

/// Fills pages row by row. Fields fade to nothing at their borders, so they need no gaps.
class GlyphPages {
public:
    GlyphPicture Add(const GlyphBitmap& coverage) {
        const GlyphBitmap field = MeasureDistanceField(coverage, FieldSpread);
        if (cursor.x + field.width > GlyphPageSide) {
            cursor = {0, cursor.y + rowHeight};
            rowHeight = 0;
        }
        if (!page || cursor.y + field.height > GlyphPageSide) {
            page = Texture::Create(Bitmap(GlyphPageSide, GlyphPageSide, PixelFormat::Red));
            page->name = "Glyphs";
            cursor = {0, 0};
            rowHeight = 0;
        }

        page->Paint(cursor, {field.width, field.height}, [coverage] { return PaintField(coverage); });

        const Vec2 size(field.width, field.height);
        const GlyphPicture picture{
            .texture = page,
            .uv = Divided(cursor, size, GlyphPageSide),
            .quad = Divided({field.left, field.top - field.height}, size, FieldPixelsPerEm),
        };
        cursor.x += field.width;
        rowHeight = std::max(rowHeight, field.height);
        return picture;
    }

private:
    static Rect Divided(Vec2 corner, Vec2 size, float unit) {
        return {corner.x / unit, corner.y / unit, size.x / unit, size.y / unit};
    }

    TexturePtr page;
    Int2 cursor{0, 0};
    int rowHeight = 0;
};

GlyphPicture DrawGlyphPicture(const FontFace& face, std::uint32_t glyph) {
    if (face.IsColor()) {
        constexpr float Side = ShapedText::EmojiWidth;
        const SpritePtr sprite = Emoji::GlyphSprite(face, glyph);
        return {sprite->texture, sprite->UvRect(), Rect{0, TextLayout::CapitalsMiddle - Side / 2, Side, Side}, true};
    }
    const GlyphBitmap coverage = face.Rasterize(glyph, 2 * FieldPixelsPerEm);
    if (coverage.pixels.empty() || std::max(coverage.width, coverage.height) > GlyphPageSide) {
        return {};
    }
    static GlyphPages pages;
    return pages.Add(coverage);
}

} // namespace

const GlyphPicture& GlyphAtlas::Get(const FontFace& face, std::uint32_t glyph) {
    static std::map<std::pair<const FontFace*, std::uint32_t>, GlyphPicture> pictures;
    const auto [entry, isNew] = pictures.try_emplace({&face, glyph});
    if (isNew) {
        entry->second = DrawGlyphPicture(face, glyph);
    }
    return entry->second;
}

} // namespace tramvik
