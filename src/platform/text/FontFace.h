#pragma once

#include "platform/base/Vector.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace tramvik {

/// A glyph as the shaper placed it. Lengths are in font sizes.
struct ShapedGlyph {
    std::uint32_t id = 0;
    /// Index of the first character that the glyph stands for.
    int cluster = 0;
    float advance = 0;
    Vec2 offset{0, 0};
};

/// The pixels of a glyph, top row first: coverage, or premultiplied RGBA from a colour face.
struct GlyphBitmap {
    int width = 0;
    int height = 0;
    /// From the pen to the top left corner, in pixels, y up.
    int left = 0;
    int top = 0;
    std::vector<std::uint8_t> pixels;
};

/// One opened font file: shapes runs of characters and draws glyphs.
class FontFace {
public:
    /// Faces stay open for the life of the process. Null when the file cannot be read.
    static const FontFace* Open(const std::string& path, int index);

    ~FontFace();

    bool Has(char32_t character) const;
    /// A colour face holds pictures of one fixed size instead of outlines.
    bool IsColor() const;

    /// Replaces `glyphs` with those of `text[begin, end)`, from left to right.
    void Shape(std::u32string_view text, int begin, int end, bool rightToLeft, std::vector<ShapedGlyph>& glyphs) const;
    /// `pixelSize` is ignored by a colour face. Unlike the rest, this may be called on any thread.
    GlyphBitmap Rasterize(std::uint32_t glyph, int pixelSize) const;

private:
    struct Handles;

    explicit FontFace(std::unique_ptr<Handles> opened);

    std::unique_ptr<Handles> handles;
};

} // namespace tramvik
