#include "platform/text/ShapedText.h"

#include "platform/text/Font.h"

#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include <algorithm>

namespace tramvik {

namespace {

constexpr char32_t ZeroWidthJoiner = 0x200D;
constexpr char32_t TextSelector = 0xFE0E;
constexpr char32_t EmojiSelector = 0xFE0F;
constexpr char32_t FirstCombiningMark = 0x300;

bool HasUnicodeProperty(char32_t character, UProperty property) {
    return u_hasBinaryProperty(static_cast<UChar32>(character), property);
}

bool WantsEmoji(char32_t character, char32_t next, const FontFace& textFace) {
    if (next == EmojiSelector) {
        return true;
    }
    if (character < FirstCombiningMark || next == TextSelector) {
        return false;
    }
    return HasUnicodeProperty(character, UCHAR_EMOJI_PRESENTATION) ||
           (HasUnicodeProperty(character, UCHAR_EXTENDED_PICTOGRAPHIC) && !textFace.Has(character));
}

bool IsRightToLeft(char32_t character) {
    const UCharDirection direction = u_charDirection(static_cast<UChar32>(character));
    return direction == U_RIGHT_TO_LEFT || direction == U_RIGHT_TO_LEFT_ARABIC;
}

UBreakIterator* LineBreaker() {
    static const icu::LocalUBreakIteratorPointer breaker = [] {
        UErrorCode status = U_ZERO_ERROR;
        return icu::LocalUBreakIteratorPointer(ubrk_open(UBRK_LINE, "", nullptr, 0, &status));
    }();
    return breaker.getAlias();
}

} // namespace

bool ExtendsCluster(char32_t previous, char32_t character) {
    return character >= FirstCombiningMark && (previous == ZeroWidthJoiner || character == ZeroWidthJoiner ||
                                               HasUnicodeProperty(character, UCHAR_GRAPHEME_EXTEND) ||
                                               HasUnicodeProperty(character, UCHAR_EMOJI_MODIFIER));
}

ShapedText::ShapedText(RichText text, const TextStyle& style)
    : source(std::move(text)), characters(source.characters.size()) {
    for (char32_t& character : source.characters) {
        if (character == '\r') {
            character = U'\u200B';
        } else if (character != '\n' && u_charType(static_cast<UChar32>(character)) == U_CONTROL_CHAR) {
            character = ' ';
        }
    }
    ChooseFaces(style);
    FindDirectionsAndBreaks();

    int begin = 0;
    for (int i = 0; i <= Length(); ++i) {
        const bool endsRun = i == Length() || source.characters[i] == '\n' ||
                             characters[i].face != characters[begin].face ||
                             characters[i].bidiLevel != characters[begin].bidiLevel ||
                             source.formats[i].size != source.formats[begin].size;
        if (!endsRun) {
            continue;
        }
        ShapeRun(begin, i);
        begin = i;
        if (i < Length() && source.characters[i] == '\n') {
            characters[i].startsCluster = true;
            ++begin;
        }
    }
}

void ShapedText::ChooseFaces(const TextStyle& style) {
    const Font& font = style.font ? *style.font : Font::Default();
    const FontWeight heavier = style.weight == FontWeight::Medium ? FontWeight::Bold : FontWeight::ExtraBold;
    const std::u32string& text = source.characters;
    for (int i = 0; i < Length(); ++i) {
        const FontWeight weight = source.formats[i].bold ? heavier : style.weight;
        const FontFace& own = font.Face(weight);
        Character& character = characters[i];
        character.isSpace = u_isWhitespace(static_cast<UChar32>(text[i]));
        if (i > 0 && ExtendsCluster(text[i - 1], text[i])) {
            character.face = characters[i - 1].face;
        } else if (character.isSpace || HasUnicodeProperty(text[i], UCHAR_DEFAULT_IGNORABLE_CODE_POINT)) {
            character.face = &own;
        } else if (WantsEmoji(text[i], text[i + 1], own) && Font::EmojiFace() && Font::EmojiFace()->Has(text[i])) {
            character.face = Font::EmojiFace();
        } else {
            character.face = &font.FaceFor(text[i], weight);
        }
    }
}

void ShapedText::FindDirectionsAndBreaks() {
    std::u16string units;
    std::vector<int> characterOfUnit;
    for (int i = 0; i < Length(); ++i) {
        const char32_t character = source.characters[i];
        if (U16_LENGTH(character) == 2) {
            units += {U16_LEAD(character), U16_TRAIL(character)};
        } else {
            units += static_cast<char16_t>(character);
        }
        characterOfUnit.resize(units.size(), i);
    }
    const int unitCount = static_cast<int>(units.size());

    UErrorCode status = U_ZERO_ERROR;
    UBreakIterator* breaker = LineBreaker();
    ubrk_setText(breaker, units.data(), unitCount, &status);
    for (int unit = ubrk_next(breaker); unit > 0 && unit < unitCount; unit = ubrk_next(breaker)) {
        const int i = characterOfUnit[unit];
        characters[i].mayStartLine = !source.formats[i - 1].noBreak || !source.formats[i].noBreak;
    }

    hasRightToLeft = std::ranges::any_of(source.characters, IsRightToLeft);
    if (!hasRightToLeft) {
        return;
    }
    const icu::LocalUBiDiPointer bidi(ubidi_open());
    ubidi_setPara(bidi.getAlias(), units.data(), unitCount, UBIDI_DEFAULT_LTR, nullptr, &status);
    for (int unit = 0; unit < unitCount; ++unit) {
        characters[characterOfUnit[unit]].bidiLevel = ubidi_getLevelAt(bidi.getAlias(), unit);
    }
}

void ShapedText::ShapeRun(int begin, int end) {
    if (begin >= end) {
        return;
    }
    const FontFace& face = *characters[begin].face;
    std::vector<ShapedGlyph> run;
    face.Shape(source.characters, begin, end, characters[begin].bidiLevel % 2 == 1, run);

    const float size = source.formats[begin].size;
    for (ShapedGlyph glyph : run) {
        Character& character = characters[glyph.cluster];
        if (!character.startsCluster) {
            character.startsCluster = true;
            character.firstGlyph = static_cast<int>(glyphs.size());
        }
        if (face.IsColor() && glyph.advance > 0) {
            glyph.advance = EmojiWidth;
        }
        glyph.offset.x += character.advance / size;
        character.advance += glyph.advance * size;
        ++character.glyphCount;
        glyphs.push_back(glyph);
    }
}

} // namespace tramvik
