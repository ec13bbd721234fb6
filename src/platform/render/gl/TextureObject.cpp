#include "platform/render/gl/TextureObject.h"

#include "platform/render/RenderTexture.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>

namespace tramvik::gl {
namespace {

/// Smaller mipmaps would mix the neighbours of an atlas into one another.
constexpr int MaxMipLevels = 4;

} // namespace

void TextureObject::Bind(const Texture& texture) {
    TextureObject& object = Of(texture);
    if (object.handle.Get() == 0) {
        object.Allocate(texture);
    } else {
        glBindTexture(GL_TEXTURE_2D, object.handle.Get());
    }
    object.UploadChangedRows(texture);
    object.ApplySampling(texture);
}

Surface& TextureObject::SurfaceOf(const RenderTexture& texture) {
    ++texture.revision;
    TextureObject& object = Of(texture);
    if (!object.surface.Exists()) {
        Bind(texture);
        object.surface.CreateAround(object.handle.Get(), texture.Size(), texture.Descriptor().depthBits > 0);
    }
    return object.surface;
}

void TextureObject::MarkRowsChanged(int first, int count) {
    changedFrom = changedFrom < changedTo ? std::min(changedFrom, first) : first;
    changedTo = std::max(changedTo, first + count);
}

TextureObject& TextureObject::Of(const Texture& texture) {
    if (!texture.object) {
        texture.object = std::make_unique<TextureObject>();
    }
    return *texture.object;
}

void TextureObject::Allocate(const Texture& texture) {
    const Bitmap& pixels = texture.pixels;
    hasMipmaps = texture.filter == FilterMode::Trilinear && pixels.Height() > 0;
    const auto longestSide = static_cast<unsigned>(std::max(texture.Width(), texture.Height()));
    const int levels = hasMipmaps ? std::min(static_cast<int>(std::bit_width(longestSide)), MaxMipLevels) : 1;
    const GLenum format = pixels.Format() == PixelFormat::Red ? GL_R8 : GL_RGBA8;

    glBindTexture(GL_TEXTURE_2D, handle.Create());
    glTexStorage2D(GL_TEXTURE_2D, levels, format, texture.Width(), texture.Height());
    sampling.reset();
    MarkRowsChanged(0, pixels.Height());
}

void TextureObject::UploadChangedRows(const Texture& texture) {
    if (changedFrom >= changedTo) {
        return;
    }
    const Bitmap& pixels = texture.pixels;
    const GLenum format = pixels.Format() == PixelFormat::Red ? GL_RED : GL_RGBA;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, changedFrom, pixels.Width(), changedTo - changedFrom, format, GL_UNSIGNED_BYTE,
                    pixels.Row(changedFrom).data());
    if (hasMipmaps) {
        glGenerateMipmap(GL_TEXTURE_2D);
    }
    changedFrom = changedTo = 0;
}

void TextureObject::ApplySampling(const Texture& texture) {
    const std::pair wanted(texture.filter, texture.wrap);
    if (sampling == wanted) {
        return;
    }
    sampling = wanted;

    const GLint magnify = texture.filter == FilterMode::Point ? GL_NEAREST : GL_LINEAR;
    const GLint minify = texture.filter == FilterMode::Trilinear && hasMipmaps ? GL_LINEAR_MIPMAP_LINEAR : magnify;
    const GLint wrap = texture.wrap == WrapMode::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, magnify);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, minify);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

} // namespace tramvik::gl
