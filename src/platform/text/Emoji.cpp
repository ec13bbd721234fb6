#include "platform/text/Emoji.h"

#include "platform/base/Log.h"
#include "platform/base/Utf8.h"
#include "platform/render/SpriteAtlas.h"
#include "platform/text/Font.h"
#include "platform/text/FontFace.h"

#include <algorithm>
#include <map>

namespace tramvik {

namespace {

constexpr int EmojiPageSide = 2048;

/// Zero when the font has no single picture for the text.
std::uint32_t FindEmojiGlyph(std::string_view emoji) {
    const FontFace* face = Font::EmojiFace();
    if (!face) {
        return 0;
    }
    const std::u32string characters = ToUtf32(emoji);
    std::vector<ShapedGlyph> glyphs;
    face->Shape(characters, 0, static_cast<int>(characters.size()), false, glyphs);
    return glyphs.size() == 1 ? glyphs.front().id : 0;
}

std::uint32_t RequireEmojiGlyph(std::string_view emoji) {
    const std::uint32_t glyph = FindEmojiGlyph(emoji);
    if (glyph == 0) {
        Log::Error("There is no emoji picture for \"" + std::string(emoji) + "\"");
    }
    return glyph;
}

Bitmap DrawEmojiGlyph(const FontFace& face, std::uint32_t glyph) {
    const GlyphBitmap source = face.Rasterize(glyph, 0);
    const Int2 size = glm::min(Int2(source.width, source.height), Emoji::Side);
    const Int2 corner = (Emoji::Side - size) / 2;
    Bitmap picture(Emoji::Side, Emoji::Side);
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) {
            const std::uint8_t* pixel = &source.pixels[(y * source.width + x) * 4];
            const std::uint8_t alpha = pixel[3];
            if (alpha == 0) {
                continue;
            }
            const auto straight = [&](int channel) {
                return static_cast<std::uint8_t>(std::min(255, pixel[channel] * 255 / alpha));
            };
            picture.SetPixel(corner.x + x, corner.y + size.y - 1 - y,
                             Color32{straight(0), straight(1), straight(2), alpha});
        }
    }
    return picture;
}

} // namespace

bool Emoji::Exists(std::string_view emoji) {
    return FindEmojiGlyph(emoji) != 0;
}

SpritePtr Emoji::ToSprite(std::string_view emoji) {
    const std::uint32_t glyph = RequireEmojiGlyph(emoji);
    if (glyph == 0) {
        return Sprite::Create(Texture::Create(Bitmap(Side, Side)));
    }
    SpritePtr sprite = GlyphSprite(*Font::EmojiFace(), glyph);
    sprite->name = emoji;
    return sprite;
}

std::function<Bitmap()> Emoji::Painter(std::string_view emoji) {
    return [face = Font::EmojiFace(), glyph = RequireEmojiGlyph(emoji)] {
        return glyph == 0 ? Bitmap(Side, Side) : DrawEmojiGlyph(*face, glyph);
    };
}

SpritePtr Emoji::GlyphSprite(const FontFace& colorFace, std::uint32_t glyph) {
    static std::map<std::pair<const FontFace*, std::uint32_t>, SpritePtr> sprites;
    SpritePtr& sprite = sprites[{&colorFace, glyph}];
    if (!sprite) {
        sprite = Atlas().Add(Int2(Side), [&colorFace, glyph] { return DrawEmojiGlyph(colorFace, glyph); });
    }
    return sprite;
}

SpriteAtlas& Emoji::Atlas() {
    static SpriteAtlas atlas(EmojiPageSide);
    return atlas;
}

} // namespace tramvik
