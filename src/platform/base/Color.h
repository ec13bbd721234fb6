#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace tramvik {

/// A colour as it is shown (sRGB), with straight alpha; channels run from 0 to 1.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    static const Color White;
    static const Color Black;
    static const Color Clear;

    /// From 0xRRGGBB.
    static constexpr Color Hex(std::uint32_t rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
                static_cast<float>(rgb & 255) / 255, alpha};
    }
    /// Reads "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA".
    static std::optional<Color> Parse(std::string_view text);
    /// `t` is not clamped.
    static constexpr Color Lerp(Color from, Color to, float t) { return from + (to - from) * t; }

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    /// Brighter or darker, with the same alpha.
    constexpr Color Shaded(float factor) const { return {r * factor, g * factor, b * factor, a}; }
    /// "#RRGGBBAA", as rich text takes it.
    std::string ToString() const;

    constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    constexpr Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color operator*(float k) const { return {r * k, g * k, b * k, a * k}; }
    bool operator==(const Color&) const = default;
};

inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};

/// A colour in four bytes, as vertices and pixels store it.
struct Color32 {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;
    std::uint8_t a = 255;

    constexpr Color32() = default;
    constexpr Color32(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    constexpr Color32(Color color) : r(ToByte(color.r)), g(ToByte(color.g)), b(ToByte(color.b)), a(ToByte(color.a)) {}

    constexpr Color ToColor() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
    bool operator==(const Color32&) const = default;

private:
    static constexpr std::uint8_t ToByte(float channel) {
        return channel >= 1 ? 255 : channel > 0 ? static_cast<std::uint8_t>(channel * 255 + 0.5f) : 0;
    }
};

/// One sRGB channel as light intensity.
float GammaToLinear(float value);

} // namespace tramvik
