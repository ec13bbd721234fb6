#pragma once

#include "platform/base/Color.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

/// What the tags around a character say about it.
struct CharacterFormat {
    std::optional<Color> color;
    float size = 0;
    /// How far above the baseline it stands.
    float rise = 0;
    /// Index into `RichText::links`, or -1.
    int link = -1;
    bool bold = false;
    bool underline = false;
    bool noBreak = false;
};

/// A text with its tags taken out and turned into formats.
///
/// The tags are color (#RGB, #RRGGBB, #RRGGBBAA or a basic name), size (30, +4, 80%, 1.2em), b, u, nobr, uppercase,
/// voffset, link and br. Anything else between angle brackets is text.
struct RichText {
    /// Never fails: bytes that are not UTF-8 become replacement characters.
    static RichText Parse(std::string_view markup, float fontSize);
    static RichText Plain(std::string_view text, float fontSize);
    /// Markup that shows `text` exactly as it is, for putting outside text into a tagged sentence.
    static std::string Escape(std::string_view text);
    /// Markup that shows other markup in capital letters.
    static std::string Capitals(std::string_view markup);

    std::u32string characters;
    /// One for each character.
    std::vector<CharacterFormat> formats;
    std::vector<std::string> links;
};

} // namespace tramvik
