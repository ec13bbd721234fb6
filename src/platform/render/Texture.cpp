#include "platform/render/Texture.h"

#include "platform/base/Exception.h"
#include "platform/render/gl/TextureObject.h"

namespace tramvik {

TexturePtr Texture::Create(Bitmap pixels, FilterMode filter, WrapMode wrap) {
    const Int2 size(pixels.Width(), pixels.Height());
    TexturePtr texture(new Texture(size, std::move(pixels)));
    texture->filter = filter;
    texture->wrap = wrap;
    return texture;
}

const TexturePtr& Texture::White() {
    static const TexturePtr white = Create(Bitmap(1, 1, Color32{255, 255, 255, 255}), FilterMode::Point);
    return white;
}

Texture::Texture(Int2 textureSize, Bitmap content) : size(textureSize), pixels(std::move(content)) {
    if (size.x < 1 || size.y < 1) {
        throw Exception("A texture needs at least one pixel");
    }
}

Texture::~Texture() = default;

void Texture::Write(int x, int y, const Bitmap& patch) {
    pixels.Paste(x, y, patch);
    ++revision;
    if (object && !patch.Bytes().empty()) {
        object->MarkRowsChanged(y, patch.Height());
    }
}

Bitmap Texture::ReadPixels() const {
    return pixels;
}

} // namespace tramvik
