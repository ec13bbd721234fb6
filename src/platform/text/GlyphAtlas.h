#pragma once

#include "platform/base/Rect.h"
#include "platform/render/RenderFwd.h"

#include <cstdint>

namespace tramvik {

class FontFace;

/// Where a glyph's picture is kept, and where it stands.
struct GlyphPicture {
    /// Null for a glyph without ink.
    TexturePtr texture;
    Rect uv;
    /// From the pen, in font sizes.
    Rect quad;
    /// A colour picture; otherwise a distance field.
    bool isColor = false;
};

/// Draws each glyph once, when first asked, as a distance field that serves every size.
class GlyphAtlas {
public:
    /// The distance, in font sizes, over which a field runs from 0 to 1.
    static constexpr float FieldRange = 1.0f / 3;

    /// Pictures live as long as the process.
    static const GlyphPicture& Get(const FontFace& face, std::uint32_t glyph);
};

} // namespace tramvik
