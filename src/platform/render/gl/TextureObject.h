#pragma once

#include "platform/render/Texture.h"
#include "platform/render/gl/Surface.h"

#include <optional>

namespace tramvik::gl {

/// A texture's twin on the GPU.
class TextureObject {
public:
    /// Binds the texture to the active unit, first uploading whatever has changed.
    static void Bind(const Texture& texture);
    static Surface& SurfaceOf(const RenderTexture& texture);
    /// The same for drawing into it.
    static Surface& SurfaceToChange(const RenderTexture& texture);

private:
    static TextureObject& Of(const Texture& texture);

    void Allocate(const Texture& texture);
    void UploadNewPatches(const Texture& texture);
    void ApplySampling(const Texture& texture);

    Handle handle{Handle::Kind::Texture};
    Surface surface;
    std::size_t uploadedPatches = 0;
    std::optional<std::pair<FilterMode, WrapMode>> sampling;
};

} // namespace tramvik::gl
