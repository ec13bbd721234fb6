#include "platform/render/Sprite.h"

#include "platform/render/Texture.h"

namespace tramvik {

SpritePtr Sprite::Create(TexturePtr texture) {
    const Vec2 size = texture ? Vec2(texture->Size()) : Vec2(0);
    return Create(std::move(texture), {0, 0, size.x, size.y});
}

SpritePtr Sprite::Create(TexturePtr texture, const Rect& rect, const SpriteBorder& border) {
    return std::make_shared<Sprite>(Sprite{.texture = std::move(texture), .rect = rect, .border = border});
}

Vec2 Sprite::Size() const {
    return rect.Size() / pixelsPerUnit;
}

Rect Sprite::UvRect() const {
    if (!texture) {
        return {0, 0, 1, 1};
    }
    const Vec2 textureSize(texture->Size());
    return Rect::FromMinMax(rect.Min() / textureSize, rect.Max() / textureSize);
}

} // namespace tramvik
