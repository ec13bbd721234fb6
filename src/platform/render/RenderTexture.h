#pragma once

#include "platform/render/Texture.h"

namespace tramvik {

struct RenderTextureDescriptor {
    int width = 1;
    int height = 1;
    /// Zero for none; anything else gives a depth and a stencil buffer, once a draw needs them.
    int depthBits = 0;
    /// The multisampling of cameras that clear this texture, limited by the quality level. Blits never multisample.
    int samples = 1;

    bool operator==(const RenderTextureDescriptor&) const = default;
};

/// A texture that cameras and blits draw into.
class RenderTexture final : public Texture {
public:
    static RenderTexturePtr Create(const RenderTextureDescriptor& descriptor);

    /// Borrows a texture with undefined content from a pool; cheap enough for every frame.
    static RenderTexturePtr GetTemporary(const RenderTextureDescriptor& descriptor);
    /// Gives a borrowed texture back and empties the pointer. An empty pointer is ignored.
    static void ReleaseTemporary(RenderTexturePtr& texture);
    /// How many are borrowed at the moment.
    static int TemporaryCount();
    /// Frees pooled textures that nobody has borrowed for a while.
    static void TrimPool();

    const RenderTextureDescriptor& Descriptor() const { return descriptor; }
    Bitmap ReadPixels() const override;
    bool IsPremultiplied() const override { return true; }

private:
    explicit RenderTexture(const RenderTextureDescriptor& description);

    RenderTextureDescriptor descriptor;
};

} // namespace tramvik
