#include "platform/render/Texture.h"

#include "platform/base/Exception.h"
#include "platform/render/TexturePatch.h"
#include "platform/render/gl/TextureObject.h"

#include <algorithm>
#include <bit>

namespace tramvik {

TexturePtr Texture::Create(Bitmap pixels, FilterMode filter, WrapMode wrap) {
    const Int2 size(pixels.Width(), pixels.Height());
    TexturePtr texture = Make(size, std::move(pixels), filter);
    texture->wrap = wrap;
    return texture;
}

TexturePtr Texture::CreateUnpainted(Int2 size, FilterMode filter) {
    return Make(size, {}, filter);
}

TexturePtr Texture::Make(Int2 size, Bitmap pixels, FilterMode filter) {
    TexturePtr texture(new Texture(size, std::move(pixels)));
    texture->filter = filter;
    if (filter == FilterMode::Trilinear) {
        const auto longestSide = static_cast<unsigned>(std::max(size.x, size.y));
        texture->mipLevels = std::min(static_cast<int>(std::bit_width(longestSide)), MaxMipLevels);
    }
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

void Texture::Paint(Int2 corner, Int2 area, std::function<Bitmap()> painter) {
    if (glm::any(glm::lessThan(corner, Int2(0))) || glm::any(glm::greaterThan(corner + area, size))) {
        throw Exception("The area to paint leaves the texture");
    }
    patches.emplace_back(corner, mipLevels, [area, format = pixels.Format(), painter = std::move(painter)] {
        Bitmap picture = painter();
        if (Int2(picture.Width(), picture.Height()) != area || picture.Format() != format) {
            throw Exception("A painted picture does not suit its area");
        }
        return picture;
    });
    ++revision;
}

Bitmap Texture::ReadPixels() const {
    Bitmap all = pixels.Height() > 0 ? pixels : Bitmap(size.x, size.y);
    for (const TexturePatch& patch : patches) {
        if (const std::vector<Bitmap> levels = patch.TakeLevels(); !levels.empty()) {
            all.Paste(patch.Corner().x, patch.Corner().y, levels.front());
        }
    }
    return all;
}

} // namespace tramvik
