/*
 * Breaks a shaped text into lines, finds the scale at which they fit a box, and places glyphs,
 * character boxes and lines there. The constructor shapes the text once; measuring and arranging
 * only break it again. Spans and their sizes stay unshrunk, so a box is divided by the scale
 * before it is compared with them, and PlaceLine multiplies the scale back in. Arrange fills the
 * state that the link and caret queries read, so before it they find no lines or boxes.
 */
#include "platform/text/TextLayout.h"

#include <unicode/ubidi.h>

#include <algorithm>
#include <numeric>
#include <ranges>

namespace tramvik {

namespace {

/// A text measured for a box must fit that box in spite of rounding.
constexpr float FitTolerance = 0.05f;
/// The empty space above and below the letters may stick out of a box, up to this many font sizes.
constexpr float SpareLeading = 0.25f;
constexpr int ShrinkSteps = 8;

// Gives 0, 0.5 or 1, which relies on both alignment enums listing their values in the order start,
// middle, end.
float ShareOfSpareRoom(auto alignment) {
    return static_cast<float>(alignment) / 2;
}

} // namespace

TextLayout::TextLayout(std::string_view text, const TextStyle& textStyle) : style(textStyle) {
    // Keeps the division by the size in SmallestScale away from zero.
    style.size = std::max(style.size, 1.0f);
    shaped = ShapedText(style.richText ? RichText::Parse(text, style.size) : RichText::Plain(text, style.size), style);
    naturalSize = SizeOf(BreakLines(Unbounded));
}

Vec2 TextLayout::Measure(float width) const {
    // A width that the unwrapped text fits into cannot change its lines, so the stored size
    // answers without breaking them again.
    return style.wrap && width < naturalSize.x ? SizeOf(BreakLines(width)) : naturalSize;
}

float TextLayout::NarrowestWidth() const {
    // Wrapped or cut text can go into any width, so it asks for none. Otherwise a 200 wide text of
    // size 28 with a minSize of 14 gives 100.
    return style.wrap || style.ellipsis ? 0 : Measure().x * SmallestScale();
}

void TextLayout::Arrange(const Rect& box) {
    const Vec2 room = glm::max(Vec2(box.width, box.height), Vec2(0));
    scale = FittingScale(room);
    std::vector<Span> spans = BreakLinesEvenly(room.x / scale);
    // Whoever asks for smaller type wants whole words. Running text may hold one that no line has room for.
    const bool splitsWord = style.minSize > 0 && std::ranges::any_of(spans, &Span::splitsWord);
    overflows = !style.ellipsis && shaped.Length() > 0 && (splitsWord || !Fits(spans, room / scale));
    truncated = false;
    if (style.ellipsis) {
        DropLinesBelow(spans, room.y / scale);
    }

    lines.clear();
    glyphs.clear();
    // Characters that get cut keep this empty box, as PlaceLine sets only those it places.
    boxes.assign(shaped.characters.size(), Rect{});
    // y points up, so lines go down from here. With a box 100 high, text 40 high and middle
    // alignment, the top is 30 below the box's top.
    float top = box.y + box.height - (box.height - SizeOf(spans).y * scale) * ShareOfSpareRoom(style.verticalAlign);
    for (const Span& span : spans) {
        const bool tooWide = span.width > room.x / scale + FitTolerance;
        const bool hidesRest = &span == &spans.back() && span.end < shaped.Length();
        PlaceLine(span, box, top, style.ellipsis && (tooWide || hidesRest));
        top = lines.back().box.y;
    }
}

const std::string* TextLayout::LinkAt(Vec2 point) const {
    for (std::size_t i = 0; i < boxes.size(); ++i) {
        const int link = shaped.source.formats[i].link;
        if (link >= 0 && boxes[i].Contains(point)) {
            return &shaped.source.links[link];
        }
    }
    return nullptr;
}

int TextLayout::CaretAt(Vec2 point) const {
    if (lines.empty()) {
        return 0;
    }
    // The search stops before the last line and yields that line when nothing matched, so a point
    // below the text still finds one.
    const TextLine& line =
        *std::find_if(lines.begin(), lines.end() - 1, [&](const TextLine& each) { return point.y >= each.box.y; });
    // The gap after a line's last character is also the start of the next line and counts as that.
    // Only the last line offers its end.
    const int last = line.firstCharacter + line.characterCount - (&line == &lines.back() ? 0 : 1);
    int nearest = line.firstCharacter;
    for (int caret = nearest + 1; caret <= last; ++caret) {
        const bool insideCluster = caret < shaped.Length() && !StartsCluster(caret);
        if (!insideCluster && std::abs(CaretBox(caret).x - point.x) < std::abs(CaretBox(nearest).x - point.x)) {
            nearest = caret;
        }
    }
    return nearest;
}

Rect TextLayout::CaretBox(int caret) const {
    if (lines.empty()) {
        return {};
    }
    const bool atEnd = caret >= shaped.Length();
    if (atEnd && lines.back().characterCount == 0) {
        return lines.back().box;
    }
    int index = std::clamp(caret, 0, shaped.Length() - 1);
    // Only the first character of a cluster has a width, so a caret inside one is moved back to
    // its start.
    while (index > 0 && !StartsCluster(index)) {
        --index;
    }
    const Rect& box = boxes[index];
    // A caret stands where its character begins: left for left-to-right, right for right-to-left.
    // At the end of the text it takes the opposite side of the last cluster.
    const bool onRight = atEnd != (shaped.characters[index].bidiLevel % 2 == 1);
    return {onRight ? box.x + box.width : box.x, box.y, 0, box.height};
}

std::vector<TextLayout::Span> TextLayout::BreakLines(float width) const {
    std::vector<Span> spans;
    for (int begin = 0; begin < shaped.Length(); begin = spans.back().end) {
        spans.push_back(NextLine(begin, style.wrap ? width + FitTolerance : Unbounded));
    }
    // An empty text or a final newline still gets an empty line, where the caret can stand. The
    // result is thus never empty, which Arrange and DropLinesBelow rely on.
    if (spans.empty() || shaped.source.characters.back() == '\n') {
        spans.push_back(MakeSpan(shaped.Length(), shaped.Length()));
    }
    return spans;
}

std::vector<TextLayout::Span> TextLayout::BreakLinesEvenly(float width) const {
    constexpr int NarrowingSteps = 6;
    std::vector<Span> spans = BreakLines(width);
    if (spans.size() < 2 || !IsLoneWord(spans.back())) {
        return spans;
    }
    float tooNarrow = width / 2;
    float wideEnough = width;
    // Halves the range between half the width and the full one, keeping the narrowest width that
    // adds no line and splits no word. This pushes words down to join the last one. From 256 the
    // first try is 192, and six steps leave a range of 2.
    for (int step = 0; step < NarrowingSteps; ++step) {
        const float middle = (tooNarrow + wideEnough) / 2;
        std::vector<Span> narrowed = BreakLines(middle);
        if (narrowed.size() == spans.size() && std::ranges::none_of(narrowed, &Span::splitsWord)) {
            spans = std::move(narrowed);
            wideEnough = middle;
        } else {
            tooNarrow = middle;
        }
    }
    return spans;
}

/// One that the line before had no room for.
bool TextLayout::IsLoneWord(const Span& span) const {
    const auto startsWord = [&](int index) { return shaped.characters[index].mayStartLine; };
    const auto rest = std::views::iota(std::min(span.begin + 1, span.end), span.end);
    // The last line has to follow another one, since the character before it is read. The test for
    // an empty span comes first.
    return span.begin < span.end && shaped.source.characters[span.begin - 1] != '\n' &&
           std::ranges::none_of(rest, startsWord);
}

TextLayout::Span TextLayout::NextLine(int begin, float width) const {
    float pen = 0;
    int lastBreak = begin;
    for (int i = begin; i < shaped.Length(); ++i) {
        if (shaped.source.characters[i] == '\n') {
            return MakeSpan(begin, i + 1);
        }
        const ShapedText::Character& character = shaped.characters[i];
        if (character.mayStartLine) {
            lastBreak = i;
        }
        pen += character.advance;
        // Spaces may hang over the edge, and a mark stays with its letter. The first character is
        // taken whatever its width, so each line makes progress. At width 100 with advances of 30,
        // "ab cd" passes the edge at "c" (120) and breaks before it; with no such break the word
        // is split.
        if (pen > width && i > begin && character.startsCluster && !character.isSpace) {
            Span span = MakeSpan(begin, lastBreak > begin ? lastBreak : i);
            span.splitsWord = lastBreak == begin;
            return span;
        }
    }
    return MakeSpan(begin, shaped.Length());
}

TextLayout::Span TextLayout::MakeSpan(int begin, int end) const {
    Span span{.begin = begin, .end = end, .size = begin == end ? style.size : 0};
    float pen = 0;
    for (int i = begin; i < end; ++i) {
        pen += shaped.characters[i].advance;
        span.size = std::max(span.size, shaped.source.formats[i].size);
        if (!shaped.characters[i].isSpace) {
            // Set only at visible characters, so spaces at the end do not count while those
            // between words do.
            span.width = pen;
        }
    }
    return span;
}

Vec2 TextLayout::SizeOf(const std::vector<Span>& spans) const {
    Vec2 size(0);
    for (const Span& span : spans) {
        size.x = std::max(size.x, span.width);
        size.y += span.size * style.lineHeight;
    }
    return size;
}

bool TextLayout::Fits(const std::vector<Span>& spans, Vec2 room) const {
    const Vec2 size = SizeOf(spans);
    return size.x <= room.x + FitTolerance && size.y <= room.y + style.size * SpareLeading;
}

float TextLayout::SmallestScale() const {
    return style.minSize > 0 ? std::min(1.0f, style.minSize / style.size) : 1;
}

float TextLayout::FittingScale(Vec2 room) const {
    const auto fitsAt = [&](float tried) {
        const std::vector<Span> spans = BreakLines(room.x / tried);
        return Fits(spans, room / tried) && std::ranges::none_of(spans, &Span::splitsWord);
    };
    // From here on `large` is a scale that failed, while `small` either fitted or is the smallest
    // one allowed. That one is returned even if the text does not fit at it; Arrange then reports
    // the overflow or cuts the text.
    float small = SmallestScale();
    float large = 1;
    if (small == large || fitsAt(large)) {
        return large;
    }
    for (int step = 0; step < ShrinkSteps; ++step) {
        const float middle = (small + large) / 2;
        (fitsAt(middle) ? small : large) = middle;
    }
    return small;
}

void TextLayout::DropLinesBelow(std::vector<Span>& spans, float height) const {
    // The first line stays however low the box is. With lines of 35 at size 28 and a height of 80,
    // the limit is 87, so two lines (70) stay and the third (105) goes.
    float used = spans.front().size * style.lineHeight;
    for (std::size_t i = 1; i < spans.size(); ++i) {
        used += spans[i].size * style.lineHeight;
        if (used > height + style.size * SpareLeading) {
            spans.resize(i);
        }
    }
}

void TextLayout::PlaceLine(Span span, const Rect& box, float top, bool endsInDots) {
    const float height = span.size * style.lineHeight * scale;
    const float baseline = top - height / 2 - span.size * CapitalsMiddle * scale;

    ShapedText dots;
    float dotsWidth = 0;
    if (endsInDots) {
        truncated = true;
        dots = ShapedText(RichText::Plain("…", span.size), style);
        dotsWidth = dots.characters.front().advance;
        int end = span.begin;
        // Starts with the width of the dots, so that their room is kept free. Possibly no
        // character fits, and the line then holds the dots alone.
        for (float pen = dotsWidth; end < span.end; ++end) {
            pen += shaped.characters[end].advance;
            if (pen * scale > box.width) {
                break;
            }
        }
        // Measured anew, so that spaces before the cut drop out of the width and the dots follow
        // the last word closely. The height and baseline keep the values of the uncut line.
        span = MakeSpan(span.begin, end);
    }

    const float width = (span.width + dotsWidth) * scale;
    const float left = box.x + (box.width - width) * ShareOfSpareRoom(style.align);
    lines.push_back({span.begin, span.end - span.begin, Rect{left, top - height, width, height}, baseline});

    float pen = left;
    for (const int i : VisualOrder(span)) {
        const float advance = shaped.characters[i].advance * scale;
        boxes[i] = Rect{pen, top - height, advance, height};
        PlaceCharacter(shaped, i, {pen, baseline}, i);
        pen += advance;
    }
    if (endsInDots) {
        PlaceCharacter(dots, 0, {left + span.width * scale, baseline}, std::max(0, span.end - 1));
    }
}

void TextLayout::PlaceCharacter(const ShapedText& text, int index, Vec2 pen, int owner) {
    const ShapedText::Character& character = text.characters[index];
    if (character.isSpace) {
        return;
    }
    const CharacterFormat& format = text.source.formats[index];
    const float size = format.size * scale;
    pen.y += format.rise * scale;
    for (const ShapedGlyph& glyph : std::span(text.glyphs).subspan(character.firstGlyph, character.glyphCount)) {
        glyphs.push_back({character.face, glyph.id, pen + glyph.offset * size, size, owner});
    }
}

std::vector<int> TextLayout::VisualOrder(const Span& span) const {
    std::vector<int> order(span.end - span.begin);
    std::iota(order.begin(), order.end(), span.begin);
    if (!shaped.hasRightToLeft || order.empty()) {
        return order;
    }
    std::vector<UBiDiLevel> levels;
    for (const int i : order) {
        levels.push_back(shaped.characters[i].bidiLevel);
    }
    // Spaces at the end of a line stay on the right, outside the aligned width.
    for (int i = span.end - 1; i >= span.begin && shaped.characters[i].isSpace; --i) {
        levels[i - span.begin] = 0;
    }
    // Fills `order` with positions counted from the line's start, from left to right; the loop
    // below makes them text positions. Levels 0 0 1 1 1 in a line starting at 10 give 10 11 14 13
    // 12.
    ubidi_reorderVisual(levels.data(), static_cast<int>(levels.size()), order.data());
    for (int& i : order) {
        i += span.begin;
    }
    return order;
}

} // namespace tramvik
