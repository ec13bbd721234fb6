#pragma once

#include <string>
#include <string_view>

namespace tramvik {

constexpr char32_t ReplacementCharacter = 0xFFFD;

/// Reads the character at `offset`, which lies inside `text`, and moves past it.
/// A malformed byte reads as one `ReplacementCharacter`.
char32_t DecodeUtf8(std::string_view text, std::size_t& offset);
void AppendUtf8(std::string& text, char32_t character);

std::u32string ToUtf32(std::string_view text);
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u32string_view text);

/// The length that the server's rules count: a character beyond U+FFFF is two units.
int Utf16Length(std::string_view text);
/// The longest beginning of at most `units` UTF-16 units; never splits a character.
std::string TruncateUtf16(std::string_view text, int units);

} // namespace tramvik
