#pragma once

#include "platform/base/Rect.h"
#include "platform/text/ShapedText.h"

#include <limits>

namespace tramvik {

struct TextLine {
    int firstCharacter = 0;
    int characterCount = 0;
    /// Without the spaces at its end.
    Rect box;
    float baseline = 0;
};

struct PlacedGlyph {
    const FontFace* face = nullptr;
    std::uint32_t id = 0;
    /// On the baseline.
    Vec2 pen{0, 0};
    float size = 0;
    int character = 0;
};

/// Breaks a text into lines and places it in a box (y up). Knows nothing of scenes or drawing.
///
/// Characters are counted in code points, without the tags.
class TextLayout {
public:
    static constexpr float Unbounded = std::numeric_limits<float>::infinity();
    /// Lines are centred on their capitals, whose middle is this many font sizes above the baseline.
    static constexpr float CapitalsMiddle = 0.365f;

    TextLayout() = default;
    TextLayout(std::string_view text, const TextStyle& textStyle);

    /// The size that the text takes unshrunk, wrapped at `width` if its style wraps.
    Vec2 Measure(float width = Unbounded) const;
    /// The width of a single line when shrunk as far as its style allows.
    float NarrowestWidth() const;

    void Arrange(const Rect& box);

    const RichText& Source() const { return shaped.source; }
    int CharacterCount() const { return shaped.Length(); }
    bool StartsCluster(int character) const { return shaped.characters.at(character).startsCluster; }

    // The rest describes the last arrangement.
    float FontSize() const { return style.size * scale; }
    bool Overflows() const { return overflows; }
    bool IsTruncated() const { return truncated; }
    const std::vector<TextLine>& Lines() const { return lines; }
    const std::vector<PlacedGlyph>& Glyphs() const { return glyphs; }
    /// As wide as the character's advance and as high as its line; empty for one that was cut.
    const Rect& CharacterBox(int character) const { return boxes.at(character); }
    /// Null when no link is under the point.
    const std::string* LinkAt(Vec2 point) const;
    /// The gap between characters that is nearest to the point, from 0 to the character count.
    int CaretAt(Vec2 point) const;
    /// Without width.
    Rect CaretBox(int caret) const;

private:
    /// A line before shrinking and placing.
    struct Span {
        int begin = 0;
        int end = 0;
        float width = 0;
        float size = 0;
        bool splitsWord = false;
    };

    std::vector<Span> BreakLines(float width) const;
    /// Leaves no word alone on the last line, if others can join it there.
    std::vector<Span> BreakLinesEvenly(float width) const;
    bool IsLoneWord(const Span& span) const;
    Span NextLine(int begin, float width) const;
    Span MakeSpan(int begin, int end) const;
    Vec2 SizeOf(const std::vector<Span>& spans) const;
    bool Fits(const std::vector<Span>& spans, Vec2 room) const;
    float FittingScale(Vec2 room) const;
    float SmallestScale() const;
    void DropLinesBelow(std::vector<Span>& spans, float height) const;
    void PlaceLine(Span span, const Rect& box, float top, bool endsInDots);
    void PlaceCharacter(const ShapedText& text, int index, Vec2 pen, int owner);
    std::vector<int> VisualOrder(const Span& span) const;

    TextStyle style;
    ShapedText shaped;
    /// With no line wrapped. Layouts ask for it again and again.
    Vec2 naturalSize{0, 0};
    float scale = 1;
    bool overflows = false;
    bool truncated = false;
    std::vector<TextLine> lines;
    std::vector<PlacedGlyph> glyphs;
    std::vector<Rect> boxes;
};

} // namespace tramvik
