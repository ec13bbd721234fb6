#include "platform/render/gl/TextureObject.h"

#include "platform/render/RenderTexture.h"
#include "platform/render/TexturePatch.h"

#include <GLES3/gl3.h>

namespace tramvik::gl {
namespace {

void UploadPixels(const Bitmap& pixels, Int2 corner, int level) {
    const GLenum format = pixels.Format() == PixelFormat::Red ? GL_RED : GL_RGBA;
    glTexSubImage2D(GL_TEXTURE_2D, level, corner.x, corner.y, pixels.Width(), pixels.Height(), format, GL_UNSIGNED_BYTE,
                    pixels.Bytes().data());
}

} // namespace

void TextureObject::Bind(const Texture& texture) {
    TextureObject& object = Of(texture);
    if (object.handle.Get() == 0) {
        object.Allocate(texture);
    } else {
        glBindTexture(GL_TEXTURE_2D, object.handle.Get());
    }
    object.UploadNewPatches(texture);
    object.ApplySampling(texture);
}

Surface& TextureObject::SurfaceToChange(const RenderTexture& texture) {
    ++texture.revision;
    return SurfaceOf(texture);
}

Surface& TextureObject::SurfaceOf(const RenderTexture& texture) {
    TextureObject& object = Of(texture);
    if (!object.surface.Exists()) {
        Bind(texture);
        object.surface.CreateAround(object.handle.Get(), texture.Size(), texture.Descriptor().depthBits > 0);
    }
    return object.surface;
}

TextureObject& TextureObject::Of(const Texture& texture) {
    if (!texture.object) {
        texture.object = std::make_unique<TextureObject>();
    }
    return *texture.object;
}

void TextureObject::Allocate(const Texture& texture) {
    const Bitmap& pixels = texture.pixels;
    const GLenum format = pixels.Format() == PixelFormat::Red ? GL_R8 : GL_RGBA8;
    glBindTexture(GL_TEXTURE_2D, handle.Create());
    glTexStorage2D(GL_TEXTURE_2D, texture.mipLevels, format, texture.Width(), texture.Height());
    sampling.reset();
    uploadedPatches = 0;
    if (pixels.Height() == 0) {
        return;
    }
    UploadPixels(pixels, Int2(0), 0);
    if (texture.mipLevels > 1) {
        glGenerateMipmap(GL_TEXTURE_2D);
    }
}

void TextureObject::UploadNewPatches(const Texture& texture) {
    for (; uploadedPatches < texture.patches.size(); ++uploadedPatches) {
        const TexturePatch& patch = texture.patches[uploadedPatches];
        for (int level = 0; const Bitmap& pixels : patch.TakeLevels()) {
            UploadPixels(pixels, patch.Corner() >> level, level);
            ++level;
        }
    }
}

void TextureObject::ApplySampling(const Texture& texture) {
    const std::pair wanted(texture.filter, texture.wrap);
    if (sampling == wanted) {
        return;
    }
    sampling = wanted;

    const GLint magnify = texture.filter == FilterMode::Point ? GL_NEAREST : GL_LINEAR;
    const bool usesMipmaps = texture.filter == FilterMode::Trilinear && texture.mipLevels > 1;
    const GLint minify = usesMipmaps ? GL_LINEAR_MIPMAP_LINEAR : magnify;
    const GLint wrap = texture.wrap == WrapMode::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, magnify);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, minify);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

} // namespace tramvik::gl
