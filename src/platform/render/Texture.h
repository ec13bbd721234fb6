#pragma once

#include "platform/base/Vector.h"
#include "platform/render/Bitmap.h"
#include "platform/render/RenderFwd.h"

#include <functional>
#include <string>

namespace tramvik {

class TexturePatch;

namespace gl {
class TextureObject;
}

enum class FilterMode : std::uint8_t { Point, Bilinear, Trilinear };
enum class WrapMode : std::uint8_t { Clamp, Repeat };

/// A picture that shaders can sample. It needs no display: the pixels go to the GPU when first drawn.
class Texture {
public:
    /// Smaller mipmaps would mix the neighbours of an atlas into one another.
    static constexpr int MaxMipLevels = 4;
    static constexpr int MipmapGrid = 1 << (MaxMipLevels - 1);

    /// `Trilinear` keeps mipmaps, for pictures that are drawn much smaller than they are.
    static TexturePtr Create(Bitmap pixels, FilterMode filter = FilterMode::Bilinear, WrapMode wrap = WrapMode::Clamp);
    /// Keeps no pixels but those that are painted; what the others show is undefined.
    static TexturePtr CreateUnpainted(Int2 size, FilterMode filter = FilterMode::Bilinear);
    static const TexturePtr& White();

    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    virtual ~Texture();

    int Width() const { return size.x; }
    int Height() const { return size.y; }
    Int2 Size() const { return size; }

    /// Fills an area for good. `painter` runs on a worker thread and the first draw waits for it, so pictures that are
    /// asked for together are painted side by side. It may be called again at any later time. With mipmaps, the area
    /// must lie on a grid of `MipmapGrid`.
    void Paint(Int2 corner, Int2 area, std::function<Bitmap()> painter);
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

    static TexturePtr Make(Int2 size, Bitmap pixels, FilterMode filter);

    Int2 size;
    int mipLevels = 1;
    Bitmap pixels;
    std::vector<TexturePatch> patches;
    mutable std::uint64_t revision = 0;
    mutable std::unique_ptr<gl::TextureObject> object;
};

} // namespace tramvik
