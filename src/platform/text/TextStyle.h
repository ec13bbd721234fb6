#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"

#include <cstdint>

namespace tramvik {

class Font;

enum class FontWeight : std::uint8_t { Medium, Bold, ExtraBold };
enum class TextAlign : std::uint8_t { Left, Center, Right };
enum class TextVerticalAlign : std::uint8_t { Top, Middle, Bottom };

/// Everything about a text but its words. Lengths are canvas units.
struct TextStyle {
    float size = 28;
    /// When above zero, the text shrinks as far as this size to fit its box.
    float minSize = 0;
    FontWeight weight = FontWeight::Medium;
    Color color{1, 1, 1, 1};
    TextAlign align = TextAlign::Center;
    TextVerticalAlign verticalAlign = TextVerticalAlign::Middle;
    bool wrap = false;
    /// Cuts what still does not fit, and ends the last line with three dots.
    bool ellipsis = false;
    /// Off, tags are shown as they are written.
    bool richText = true;
    /// From baseline to baseline, in font sizes.
    float lineHeight = 1.25f;
    /// At most an eighth of the size is drawn.
    float outlineWidth = 0;
    Color outlineColor{0, 0, 0, 0};
    Vec2 shadowOffset{0, 0};
    float shadowSoftness = 0;
    Color shadowColor{0, 0, 0, 0};
    /// The default font when null.
    const Font* font = nullptr;

    bool operator==(const TextStyle&) const = default;

    constexpr TextStyle Sized(float newSize) const {
        TextStyle style = *this;
        style.size = newSize;
        return style;
    }

    constexpr TextStyle Colored(Color newColor) const {
        TextStyle style = *this;
        style.color = newColor;
        return style;
    }

    constexpr TextStyle Weighted(FontWeight newWeight) const {
        TextStyle style = *this;
        style.weight = newWeight;
        return style;
    }

    constexpr TextStyle Aligned(TextAlign horizontal, TextVerticalAlign vertical = TextVerticalAlign::Middle) const {
        TextStyle style = *this;
        style.align = horizontal;
        style.verticalAlign = vertical;
        return style;
    }

    constexpr TextStyle Left() const { return Aligned(TextAlign::Left, verticalAlign); }
    constexpr TextStyle Right() const { return Aligned(TextAlign::Right, verticalAlign); }

    constexpr TextStyle Wrapped() const {
        TextStyle style = *this;
        style.wrap = true;
        return style;
    }

    constexpr TextStyle Outlined(float width, Color rim) const {
        TextStyle style = *this;
        style.outlineWidth = width;
        style.outlineColor = rim;
        return style;
    }

    constexpr TextStyle Shadowed(float drop, Color shade) const {
        TextStyle style = *this;
        style.shadowOffset.y = -drop;
        style.shadowColor = shade;
        return style;
    }

    /// For what players write: tags do nothing, and any length fits.
    constexpr TextStyle Untrusted() const {
        TextStyle style = *this;
        style.richText = false;
        style.ellipsis = true;
        return style;
    }
};

} // namespace tramvik
