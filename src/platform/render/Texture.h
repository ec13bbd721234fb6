#pragma once

#include "platform/base/Vector.h"
#include "platform/render/Bitmap.h"
#include "platform/render/RenderFwd.h"

#include <string>

namespace tramvik {

namespace gl {
class TextureObject;
}

enum class FilterMode : std::uint8_t { Point, Bilinear, Trilinear };
enum class WrapMode : std::uint8_t { Clamp, Repeat };

/// A picture that shaders can sample. It needs no display: the pixels go to the GPU when first drawn.
class Texture {
public:
    /// `Trilinear` keeps mipmaps, for pictures that are drawn much smaller than they are.
    static TexturePtr Create(Bitmap pixels, FilterMode filter = FilterMode::Bilinear, WrapMode wrap = WrapMode::Clamp);
    static const TexturePtr& White();

    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    virtual ~Texture();

    int Width() const { return size.x; }
    int Height() const { return size.y; }
    Int2 Size() const { return size; }

    /// Replaces the area whose bottom left is (x, y); only the changed rows are uploaded again.
    void Write(int x, int y, const Bitmap& patch);
    /// A copy of the pixels. For a render texture this waits for the GPU.
    virtual Bitmap ReadPixels() const;

    /// Grows whenever the pixels may have changed.
    std::uint64_t Revision() const { return revision; }

    /// True when the colours are already multiplied by alpha, as in whatever a camera drew.
    virtual bool IsPremultiplied() const { return false; }

    std::string name;
    FilterMode filter = FilterMode::Bilinear;
    WrapMode wrap = WrapMode::Clamp;

protected:
    Texture(Int2 textureSize, Bitmap content);

private:
    friend class gl::TextureObject;

    Int2 size;
    Bitmap pixels;
    mutable std::uint64_t revision = 0;
    mutable std::unique_ptr<gl::TextureObject> object;
};

} // namespace tramvik
