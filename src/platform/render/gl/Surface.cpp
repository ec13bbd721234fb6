#include "platform/render/gl/Surface.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <GLES3/gl3.h>

#include <utility>

namespace tramvik::gl {

// Surfaces are set up on the read binding, which leaves the target of draws alone.

void Surface::CreateAround(unsigned texture, Int2 pixels, bool withDepth) {
    Begin(pixels, withDepth);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    Check();
    isDepthPutOff = withDepth;
}

void Surface::ProvideDepth() {
    if (std::exchange(isDepthPutOff, false)) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer.Get());
        AttachRenderbuffer(depthBuffer, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT, 0);
        Check();
    }
}

void Surface::CreateMultisampled(Int2 pixels, int samples) {
    Begin(pixels, true);
    AttachRenderbuffer(colorBuffer, GL_RGBA8, GL_COLOR_ATTACHMENT0, samples);
    AttachRenderbuffer(depthBuffer, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT, samples);
    Check();
}

void Surface::CreateShadowMap(int side) {
    Begin(Int2(side), true);
    glBindTexture(GL_TEXTURE_2D, depthTexture.Create());
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, side, side);
    SmoothShadows(true);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, depthTexture.Get(), 0);
    Check();
}

void Surface::SmoothShadows(bool smooth) const {
    const GLint filter = smooth ? GL_LINEAR : GL_NEAREST;
    glBindTexture(GL_TEXTURE_2D, depthTexture.Get());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
}

void Surface::Begin(Int2 pixels, bool withDepth) {
    size = pixels;
    hasDepth = withDepth;
    depthNeedsClear = true;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer.Create());
}

void Surface::AttachRenderbuffer(Handle& handle, unsigned format, unsigned attachment, int samples) {
    glBindRenderbuffer(GL_RENDERBUFFER, handle.Create());
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
    glFramebufferRenderbuffer(GL_READ_FRAMEBUFFER, attachment, GL_RENDERBUFFER, handle.Get());
}

void Surface::Check() const {
    if (glCheckFramebufferStatus(GL_READ_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) {
        throw Exception(Format("The GPU cannot draw into a target of {0} x {1}", size.x, size.y));
    }
}

} // namespace tramvik::gl
