#include "platform/text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb.h>

#include <map>
#include <mutex>

namespace tramvik {

namespace {

/// The shaper works in integers; this many make one font size.
constexpr int ShaperUnits = 4096;

FT_Library FreeTypeLibrary() {
    static const FT_Library library = [] {
        FT_Library created = nullptr;
        FT_Init_FreeType(&created);
        return created;
    }();
    return library;
}

} // namespace

struct FontFace::Handles {
    std::mutex rasterizing;
    FT_Face rasterizer = nullptr;
    hb_font_t* shaper = nullptr;
    hb_buffer_t* buffer = nullptr;
};

const FontFace* FontFace::Open(const std::string& path, int index) {
    // Never destroyed: workers may still be painting glyphs while the process exits.
    static auto& faces = *new std::map<std::pair<std::string, int>, std::unique_ptr<FontFace>>;
    const auto [entry, isNew] = faces.try_emplace({path, index});
    if (!isNew) {
        return entry->second.get();
    }

    auto opened = std::make_unique<Handles>();
    if (FT_New_Face(FreeTypeLibrary(), path.c_str(), index, &opened->rasterizer) != 0) {
        return nullptr;
    }
    hb_blob_t* file = hb_blob_create_from_file(path.c_str());
    // The upper half of the index selects an instance of a variable font.
    hb_face_t* face = hb_face_create(file, static_cast<unsigned>(index) & 0xFFFF);
    opened->shaper = hb_font_create(face);
    hb_face_destroy(face);
    hb_blob_destroy(file);
    hb_font_set_scale(opened->shaper, ShaperUnits, ShaperUnits);
    opened->buffer = hb_buffer_create();
    entry->second.reset(new FontFace(std::move(opened)));
    return entry->second.get();
}

FontFace::FontFace(std::unique_ptr<Handles> opened) : handles(std::move(opened)) {}

FontFace::~FontFace() {
    hb_buffer_destroy(handles->buffer);
    hb_font_destroy(handles->shaper);
    FT_Done_Face(handles->rasterizer);
}

bool FontFace::Has(char32_t character) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(handles->shaper, character, &glyph);
}

bool FontFace::IsColor() const {
    return FT_HAS_COLOR(handles->rasterizer) && FT_HAS_FIXED_SIZES(handles->rasterizer);
}

void FontFace::Shape(std::u32string_view text, int begin, int end, bool rightToLeft,
                     std::vector<ShapedGlyph>& glyphs) const {
    hb_buffer_t* buffer = handles->buffer;
    hb_buffer_clear_contents(buffer);
    hb_buffer_set_flags(buffer, HB_BUFFER_FLAG_REMOVE_DEFAULT_IGNORABLES);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()), static_cast<int>(text.size()),
                        static_cast<unsigned>(begin), end - begin);
    hb_buffer_set_direction(buffer, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(buffer);

    // Without optional ligatures, every letter can be revealed, coloured and edited by itself.
    constexpr hb_feature_t NoLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
    hb_shape(handles->shaper, buffer, &NoLigatures, 1);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, nullptr);
    constexpr float Unit = 1.0f / ShaperUnits;
    glyphs.clear();
    for (unsigned i = 0; i < count; ++i) {
        glyphs.push_back({.id = infos[i].codepoint,
                          .cluster = static_cast<int>(infos[i].cluster),
                          .advance = static_cast<float>(positions[i].x_advance) * Unit,
                          .offset = Vec2(positions[i].x_offset, positions[i].y_offset) * Unit});
    }
}

GlyphBitmap FontFace::Rasterize(std::uint32_t glyph, int pixelSize) const {
    const std::scoped_lock lock(handles->rasterizing);
    FT_Face face = handles->rasterizer;
    const bool color = IsColor();
    const FT_Error sizeError = color ? FT_Select_Size(face, 0) : FT_Set_Pixel_Sizes(face, 0, pixelSize);
    const FT_Int32 flags = color ? FT_LOAD_COLOR : FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP;
    if (sizeError != 0 || FT_Load_Glyph(face, glyph, flags | FT_LOAD_RENDER) != 0) {
        return {};
    }
    const FT_Bitmap& source = face->glyph->bitmap;
    if (source.pixel_mode != (color ? FT_PIXEL_MODE_BGRA : FT_PIXEL_MODE_GRAY)) {
        return {};
    }

    GlyphBitmap bitmap{static_cast<int>(source.width),
                       static_cast<int>(source.rows),
                       face->glyph->bitmap_left,
                       face->glyph->bitmap_top,
                       {}};
    const int rowBytes = bitmap.width * (color ? 4 : 1);
    for (int y = 0; y < bitmap.height; ++y) {
        const std::uint8_t* row = source.buffer + y * source.pitch;
        bitmap.pixels.insert(bitmap.pixels.end(), row, row + rowBytes);
    }
    if (color) {
        for (std::size_t i = 0; i < bitmap.pixels.size(); i += 4) {
            std::swap(bitmap.pixels[i], bitmap.pixels[i + 2]);
        }
    }
    return bitmap;
}

} // namespace tramvik
