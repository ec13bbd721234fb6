#pragma once

#include "platform/render/RenderFwd.h"

#include <cstdint>
#include <functional>
#include <string_view>

namespace tramvik {

class FontFace;
class SpriteAtlas;

/// The installed colour emoji as square pictures. An emoji may be a joined sequence, such as "🧑‍🔬".
class Emoji {
public:
    static constexpr int Side = 136;

    static bool Exists(std::string_view emoji);
    /// Both log an error and give a blank picture when the emoji does not exist.
    static SpritePtr ToSprite(std::string_view emoji);
    /// The painter may run on any thread.
    static std::function<Bitmap()> Painter(std::string_view emoji);

    static SpritePtr GlyphSprite(const FontFace& colorFace, std::uint32_t glyph);
    /// Pictures made from emoji belong here too, so that they are drawn in the same batch.
    static SpriteAtlas& Atlas();
};

} // namespace tramvik
