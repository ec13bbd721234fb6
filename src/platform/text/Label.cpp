#include "platform/text/Label.h"

#include "platform/base/Utf8.h"
#include "platform/text/GlyphAtlas.h"
#include "platform/text/TextLayout.h"

namespace tramvik {

namespace {

// In font sizes.
constexpr float WidestOutline = 0.125f;
constexpr float SmoothingRoom = 0.08f;
constexpr float UnderlineDepth = 0.17f;
constexpr float UnderlineThickness = 0.07f;

UiQuad GlyphQuad(const PlacedGlyph& glyph, const GlyphPicture& picture, Color color, Vec2 offset) {
    const Vec2 origin = glyph.pen + offset;
    return {Rect::FromMinMax(origin + picture.quad.Min() * glyph.size, origin + picture.quad.Max() * glyph.size),
            picture.uv, color, color};
}

/// `growth` and `softness` are in font sizes. Only as much of the field's border is drawn as they need.
void AddFieldGlyph(UiMesh& mesh, const GlyphPicture& picture, UiQuad quad, float size, float growth, float softness) {
    quad.params = Vec4(0.5f - growth / GlyphAtlas::FieldRange, softness / GlyphAtlas::FieldRange, 0, 0);
    const float unusedBorder = std::max(0.0f, GlyphAtlas::FieldRange / 2 - growth - softness - SmoothingRoom);
    mesh.SetTexture(picture.texture, UiShading::Glyph);
    mesh.AddPart(quad, quad.rect.Expanded(-unusedBorder * size));
}

} // namespace

Label::Label(const TextStyle& look, std::string_view markup) : text(markup), style(look) {
    raycastTarget = false;
    SetColor(look.color);
}

Label::~Label() = default;

void Label::SetText(std::string_view markup) {
    // Shaping takes its time, and a text from outside may have any length.
    constexpr std::size_t LongestText = 20'000;
    if (markup.size() > LongestText) {
        const auto isInsideCharacter = [markup](std::size_t place) { return (markup[place] & 0xC0) == 0x80; };
        std::size_t end = LongestText;
        while (end > 0 && isInsideCharacter(end)) {
            --end;
        }
        markup = markup.substr(0, end);
    }
    if (text != markup) {
        text = markup;
        Reshape();
        OnTextChanged.Invoke();
    }
}

std::string Label::PlainText() const {
    return ToUtf8(Shaped().Source().characters);
}

TextStyle Label::Style() const {
    return style.Colored(GetColor());
}

void Label::SetStyle(const TextStyle& look) {
    SetColor(look.color);
    Restyle(style, look);
}

float Label::FontSize() const {
    return Arranged().FontSize();
}

void Label::SetFontSize(float size) {
    Restyle(style.size, size);
}

void Label::SetAlignment(TextAlign horizontal, TextVerticalAlign vertical) {
    Restyle(style, style.Aligned(horizontal, vertical));
}

void Label::SetFont(const Font& font) {
    Restyle(style.font, &font);
}

int Label::CharacterCount() const {
    return Shaped().CharacterCount();
}

float Label::PreferredWidth() const {
    return Shaped().Measure().x;
}

float Label::PreferredHeight() const {
    return Shaped().Measure(GetRectTransform().Width()).y;
}

const TextLayout& Label::Arranged() const {
    TextLayout& shaped = Shaped();
    if (const Rect box = GetRectTransform().LocalRect(); arrangedIn != box) {
        arrangedIn = box;
        shaped.Arrange(box);
    }
    return shaped;
}

int Label::LineCount() const {
    return static_cast<int>(Arranged().Lines().size());
}

bool Label::Overflows() const {
    return Arranged().Overflows();
}

const std::string* Label::LinkAt(Vec2 screenPoint) const {
    const std::optional<Vec2> point = GetRectTransform().ScreenToLocal(screenPoint);
    return point ? Arranged().LinkAt(*point) : nullptr;
}

std::optional<LayoutSize> Label::Measure(Axis axis) {
    if (axis == AxisX) {
        return LayoutSize{Shaped().NarrowestWidth(), PreferredWidth()};
    }
    const float height = PreferredHeight();
    return LayoutSize{std::min(height, style.size * style.lineHeight), height};
}

void Label::FillMesh(UiMesh& mesh) {
    if (style.shadowColor.a > 0) {
        AddSilhouettes(mesh, style.shadowColor, style.shadowOffset, style.shadowSoftness);
    }
    if (style.outlineWidth > 0) {
        AddSilhouettes(mesh, style.outlineColor, Vec2(0), 0);
    }
    AddFaces(mesh);
    AddUnderlines(mesh);
}

void Label::OnRectResized() {
    SetMeshDirty();
    if (style.wrap) {
        SetLayoutDirty();
    }
}

template <class T> void Label::Restyle(T& property, const T& value) {
    if (property != value) {
        property = value;
        Reshape();
    }
}

void Label::Reshape() {
    layout.reset();
    arrangedIn.reset();
    SetMeshDirty();
    SetLayoutDirty();
}

TextLayout& Label::Shaped() const {
    if (!layout) {
        layout = std::make_unique<TextLayout>(text, style);
    }
    return *layout;
}

bool Label::IsVisible(int character) const {
    return visibleCharacters < 0 || character < visibleCharacters;
}

Color Label::ColorOf(int character) const {
    const std::optional<Color>& tagged = Shaped().Source().formats[character].color;
    return tagged ? tagged->WithAlpha(tagged->a * Alpha()) : GetColor();
}

void Label::AddSilhouettes(UiMesh& mesh, Color tint, Vec2 offset, float softness) const {
    for (const PlacedGlyph& glyph : Arranged().Glyphs()) {
        const GlyphPicture& picture = GlyphAtlas::Get(*glyph.face, glyph.id);
        if (!picture.texture || picture.isColor || !IsVisible(glyph.character)) {
            continue;
        }
        const float growth = std::min(style.outlineWidth / style.size, WidestOutline);
        const Color shade = tint.WithAlpha(tint.a * ColorOf(glyph.character).a);
        AddFieldGlyph(mesh, picture, GlyphQuad(glyph, picture, shade, offset), glyph.size, growth,
                      std::min(softness / style.size, WidestOutline - growth));
    }
}

void Label::AddFaces(UiMesh& mesh) const {
    for (const PlacedGlyph& glyph : Arranged().Glyphs()) {
        const GlyphPicture& picture = GlyphAtlas::Get(*glyph.face, glyph.id);
        if (!picture.texture || !IsVisible(glyph.character)) {
            continue;
        }
        const Color ink = ColorOf(glyph.character);
        if (picture.isColor) {
            mesh.SetTexture(picture.texture);
            mesh.AddQuad(GlyphQuad(glyph, picture, Color::White.WithAlpha(ink.a), Vec2(0)));
        } else {
            AddFieldGlyph(mesh, picture, GlyphQuad(glyph, picture, ink, Vec2(0)), glyph.size, 0, 0);
        }
    }
}

void Label::AddUnderlines(UiMesh& mesh) const {
    const TextLayout& arranged = Arranged();
    const float size = arranged.FontSize();
    for (const TextLine& line : arranged.Lines()) {
        for (int i = line.firstCharacter; i < line.firstCharacter + line.characterCount && IsVisible(i); ++i) {
            const Rect box = arranged.CharacterBox(i).Intersection(line.box);
            if (arranged.Source().formats[i].underline && !box.IsEmpty()) {
                mesh.SetTexture(nullptr);
                mesh.AddQuad({box.x, line.baseline - UnderlineDepth * size, box.width, UnderlineThickness * size},
                             {0, 0, 1, 1}, ColorOf(i));
            }
        }
    }
}

} // namespace tramvik
