#include "sandbox/shop/OfferPicture.h"

#include "platform/render/Bitmap.h"
#include "sandbox/server/Turn.h"

#include <cmath>

namespace tramvik::sandbox {

namespace {

constexpr int Width = 760;
constexpr int Height = 620;

/// The skyline's height there, made of towers of one width each.
int SkylineAt(int x, int towerWidth, int tallest) {
    const int tower = x / towerWidth;
    return tallest / 2 + (tower * 7919 % 13) * tallest / 26;
}

Color SkyAt(int x, int y) {
    constexpr Color Low = Color::Hex(0xFFD59A);
    constexpr Color High = Color::Hex(0x4A6FB8);
    constexpr Color Sun = Color::Hex(0xFFF4D0);
    const auto fromSun = static_cast<float>(std::hypot(x - Width * 7 / 10, y - Height * 6 / 10));
    const Color sky = Color::Lerp(Low, High, static_cast<float>(y) / Height);
    return Color::Lerp(sky, Sun, std::clamp(1.6f - fromSun / 60, 0.0f, 1.0f));
}

} // namespace

std::string OfferPictureUrl(const CTurn& turn) {
    return turn.rules.webUrl + std::string(OfferPicturePath);
}

std::string PaintOfferPicture() {
    constexpr Color Far = Color::Hex(0x6F7FB5);
    constexpr Color Near = Color::Hex(0x3B4A80);
    Bitmap picture(Width, Height);
    for (int y = 0; y < Height; ++y) {
        for (int x = 0; x < Width; ++x) {
            const bool isNear = y < SkylineAt(x, 76, 150);
            const bool isFar = y < SkylineAt(x + 30, 44, 260);
            picture.SetPixel(x, y, Color32(isNear ? Near : isFar ? Far : SkyAt(x, y)));
        }
    }
    const std::vector<std::uint8_t> file = picture.EncodePng();
    return {file.begin(), file.end()};
}

} // namespace tramvik::sandbox
