#pragma once

#include "platform/text/FontFace.h"
#include "platform/text/RichText.h"
#include "platform/text/TextStyle.h"

namespace tramvik {

/// Whether the character forms one symbol with the one before it: a mark, a skin tone, a part of a joined emoji.
bool ExtendsCluster(char32_t previous, char32_t character);

/// A text turned into glyphs and advances, not yet broken into lines.
struct ShapedText {
    /// The picture of an emoji is this many font sizes wide.
    static constexpr float EmojiWidth = 1.2f;

    /// The first character of a cluster (a letter with its marks, a joined emoji) carries its glyphs and its width.
    struct Character {
        const FontFace* face = nullptr;
        /// In canvas units, before any shrinking.
        float advance = 0;
        int firstGlyph = 0;
        int glyphCount = 0;
        /// Odd for right-to-left text.
        std::uint8_t bidiLevel = 0;
        bool startsCluster = false;
        bool mayStartLine = false;
        bool isSpace = false;
    };

    ShapedText() = default;
    ShapedText(RichText text, const TextStyle& style);

    int Length() const { return static_cast<int>(characters.size()); }

    RichText source;
    std::vector<Character> characters;
    /// Their offsets count from the start of their cluster.
    std::vector<ShapedGlyph> glyphs;
    bool hasRightToLeft = false;

private:
    void ChooseFaces(const TextStyle& style);
    void FindDirectionsAndBreaks();
    void ShapeRun(int begin, int end);
};

} // namespace tramvik
