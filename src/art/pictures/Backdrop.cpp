#include "art/pictures/Backdrop.h"

#include "platform/render/Sprite.h"
#include "platform/render/Texture.h"
#include "platform/text/Emoji.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

constexpr float BackdropRayCount = 14;

void PaintRays(Bitmap& picture, Color color, Vec2 centre) {
    const Color glow = Color::Lerp(color, Color::White, 0.45f);
    const auto reach = static_cast<float>(std::max(picture.Width(), picture.Height())) * 0.7f;
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            const Vec2 offset = Vec2(x, y) - centre;
            const float distance = glm::length(offset);
            const float nearness = std::max(0.0f, 1 - distance / reach);
            const float wave = std::sin(std::atan2(offset.y, offset.x) * BackdropRayCount);
            const float ray = std::clamp(wave * distance / BackdropRayCount, -1.0f, 1.0f);
            picture.SetPixel(x, y, Color::Lerp(color, glow, nearness * (0.85f + 0.15f * ray)));
        }
    }
}

void LayOver(Bitmap& picture, const Bitmap& sticker, Int2 corner) {
    for (int y = std::max(0, -corner.y); y < std::min(sticker.Height(), picture.Height() - corner.y); ++y) {
        for (int x = std::max(0, -corner.x); x < std::min(sticker.Width(), picture.Width() - corner.x); ++x) {
            const Color above = sticker.Pixel(x, y).ToColor();
            const Color below = picture.Pixel(corner.x + x, corner.y + y).ToColor();
            picture.SetPixel(corner.x + x, corner.y + y, Color::Lerp(below, above.WithAlpha(1), above.a));
        }
    }
}

} // namespace

SpritePtr PaintBackdrop(Color color, Int2 size, std::string_view emoji) {
    const Int2 centre{emoji.empty() ? size.x / 2 : size.x - size.y / 2, size.y / 2};
    return PaintBackdrop(color, size, emoji.empty() ? nullptr : Emoji::Painter(emoji), centre);
}

SpritePtr PaintBackdrop(Color color, Int2 size, std::function<Bitmap()> paintSticker, Int2 centre) {
    const TexturePtr texture = Texture::CreateUnpainted(size);
    texture->Paint(Int2(0), size, [=, paintSticker = std::move(paintSticker)] {
        Bitmap picture(size.x, size.y);
        PaintRays(picture, color, centre);
        if (paintSticker) {
            const Bitmap sticker = paintSticker();
            LayOver(picture, sticker, centre - Int2(sticker.Width(), sticker.Height()) / 2);
        }
        return picture;
    });
    return Sprite::Create(texture);
}

} // namespace tramvik
