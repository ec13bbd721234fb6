/*
 * Converts text between UTF-8, UTF-16 and UTF-32. `DecodeUtf8` reads one character and
 * `AppendUtf8` writes one; the other functions build on them, `ToUtf16` by way of UTF-32.
 * Malformed bytes, surrogates and values beyond U+10FFFF become `ReplacementCharacter` rather than
 * errors.
 */
#include "platform/base/Utf8.h"

#include <array>
#include <bit>

namespace tramvik {
namespace {

constexpr char32_t FirstSupplementary = 0x10000;

bool IsScalarValue(char32_t character) {
    return character <= 0x10FFFF && (character < 0xD800 || character > 0xDFFF);
}

} // namespace

char32_t DecodeUtf8(std::string_view text, std::size_t& offset) {
    // The lead byte is passed before its checks, so a failure skips just that byte and loops move
    // on. A cut-off E2 82 gives two replacement characters.
    const auto lead = static_cast<unsigned char>(text.at(offset++));
    const int length = std::countl_one(lead);
    if (length == 0) {
        return lead;
    }
    if (length == 1 || length > 4 || offset + length - 1 > text.size()) {
        return ReplacementCharacter;
    }
    // E2 82 AC has three leading ones: the lead gives 2, and six bits from each next byte make
    // 0x20AC.
    char32_t character = lead & (0x7F >> length);
    for (int i = 0; i < length - 1; ++i) {
        const auto next = static_cast<unsigned char>(text[offset + i]);
        if ((next & 0xC0) != 0x80) {
            return ReplacementCharacter;
        }
        character = character << 6 | (next & 0x3F);
    }
    // Rejects forms longer than needed: C0 80 decodes to 0, below the 0x80 that two bytes must
    // reach.
    constexpr std::array<char32_t, 5> smallestOfLength{0, 0, 0x80, 0x800, FirstSupplementary};
    if (character < smallestOfLength[length] || !IsScalarValue(character)) {
        return ReplacementCharacter;
    }
    offset += length - 1;
    return character;
}

void AppendUtf8(std::string& text, char32_t character) {
    if (!IsScalarValue(character)) {
        character = ReplacementCharacter;
    }
    if (character < 0x80) {
        text += static_cast<char>(character);
        return;
    }
    const int length = character < 0x800 ? 2 : character < FirstSupplementary ? 3 : 4;
    // The cast keeps the low byte: 0xFF00 >> 3 is 0x1FE0, which leaves E0, the mark of three
    // bytes.
    text += static_cast<char>(0xFF00 >> length | character >> 6 * (length - 1));
    for (int i = length - 2; i >= 0; --i) {
        text += static_cast<char>(0x80 | (character >> 6 * i & 0x3F));
    }
}

std::u32string ToUtf32(std::string_view text) {
    std::u32string characters;
    for (std::size_t offset = 0; offset < text.size();) {
        characters += DecodeUtf8(text, offset);
    }
    return characters;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    for (const char32_t character : ToUtf32(text)) {
        if (character < FirstSupplementary) {
            units += static_cast<char16_t>(character);
        } else {
            // U+1F600 gives D83D and DE00. The low ten bits need no subtraction, as
            // `FirstSupplementary` has none set there.
            units += static_cast<char16_t>(0xD800 + ((character - FirstSupplementary) >> 10));
            units += static_cast<char16_t>(0xDC00 + (character & 0x3FF));
        }
    }
    return units;
}

std::string ToUtf8(std::u32string_view text) {
    std::string bytes;
    for (const char32_t character : text) {
        AppendUtf8(bytes, character);
    }
    return bytes;
}

int Utf16Length(std::string_view text) {
    return static_cast<int>(ToUtf16(text).size());
}

std::string TruncateUtf16(std::string_view text, int units) {
    for (std::size_t offset = 0; offset < text.size();) {
        const std::size_t start = offset;
        // With 2 units, "a" leaves 1 and a two-unit character then makes it -1, so the result is
        // "a".
        units -= DecodeUtf8(text, offset) < FirstSupplementary ? 1 : 2;
        if (units < 0) {
            return std::string(text.substr(0, start));
        }
    }
    return std::string(text);
}

} // namespace tramvik
