/*
 * Reads and writes colours as hexadecimal text and converts sRGB channels to linear light.
 */
#include "platform/base/Color.h"

#include <array>
#include <charconv>
#include <cmath>
#include <fmt/core.h>

namespace tramvik {

std::optional<Color> Color::Parse(std::string_view text) {
    if (!text.starts_with('#')) {
        return std::nullopt;
    }
    text.remove_prefix(1);
    // Up to four digits means one per channel, otherwise two; five digits then fail the check
    // below.
    const std::size_t width = text.size() <= 4 ? 1 : 2;
    if (text.size() != 3 * width && text.size() != 4 * width) {
        return std::nullopt;
    }
    // Alpha stays 1 if the text has none.
    std::array<float, 4> channels{1, 1, 1, 1};
    for (std::size_t i = 0; i < text.size() / width; ++i) {
        const char* first = text.data() + i * width;
        unsigned value = 0;
        // Both digits must be used up: "1G" stops after the first and is refused.
        if (std::from_chars(first, first + width, value, 16).ptr != first + width) {
            return std::nullopt;
        }
        // A single F is 15 / 15, full strength just like FF.
        channels[i] = static_cast<float>(value) / (width == 1 ? 15.0f : 255.0f);
    }
    return Color{channels[0], channels[1], channels[2], channels[3]};
}

std::string Color::ToString() const {
    // Rounds and clamps each channel, so an alpha of 0.5 is written as 80.
    const Color32 bytes = *this;
    return fmt::format("#{:02X}{:02X}{:02X}{:02X}", bytes.r, bytes.g, bytes.b, bytes.a);
}

float GammaToLinear(float value) {
    // The sRGB curve is a straight line near black and a power above it: 0.5 gives about 0.214.
    return value <= 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
}

} // namespace tramvik
