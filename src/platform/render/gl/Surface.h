#pragma once

#include "platform/render/Bitmap.h"
#include "platform/render/gl/Context.h"

namespace tramvik::gl {

/// A framebuffer: something to draw into.
class Surface {
public:
    /// Around a colour texture that somebody else owns. Its depth buffer waits for `ProvideDepth`.
    void CreateAround(unsigned texture, Int2 pixels, bool withDepth);
    void ProvideDepth();
    void CreateMultisampled(Int2 pixels, int samples);
    /// Only a depth texture, set up for a `sampler2DShadow`.
    void CreateShadowMap(int side);
    /// Whether shaders that read the shadow map blend its texels.
    void SmoothShadows(bool smooth) const;

    bool Exists() const { return framebuffer.Get() != 0; }
    unsigned Framebuffer() const { return framebuffer.Get(); }
    unsigned DepthTexture() const { return depthTexture.Get(); }
    Int2 Size() const { return size; }
    bool HasDepth() const { return hasDepth; }

    /// Clearing is slow on a software rasteriser, so it waits for a draw that uses depth or stencil.
    bool depthNeedsClear = true;
    /// The view that was drawn into it and may be kept, or 0.
    std::uint64_t heldView = 0;

private:
    void Begin(Int2 pixels, bool withDepth);
    void AttachRenderbuffer(Handle& handle, unsigned format, unsigned attachment, int samples);
    void Check() const;

    Handle framebuffer{Handle::Kind::Framebuffer};
    Handle colorBuffer{Handle::Kind::Renderbuffer};
    Handle depthBuffer{Handle::Kind::Renderbuffer};
    Handle depthTexture{Handle::Kind::Texture};
    Int2 size{0};
    bool hasDepth = false;
    bool isDepthPutOff = false;
};

} // namespace tramvik::gl
