/*
 * Lends out render textures from a pool, and reads them back with straight alpha. GetTemporary
 * takes an idle texture with an equal descriptor or creates one, ReleaseTemporary returns it to
 * the idle list, and TrimPool ages that list. Borrowed textures are tracked by weak pointers, so
 * one that its borrower drops without releasing is destroyed instead of pooled.
 */
#include "platform/render/RenderTexture.h"

#include "platform/base/Exception.h"
#include "platform/base/ProcessState.h"
#include "platform/render/gl/Device.h"
#include "platform/render/gl/TextureObject.h"

#include <algorithm>

namespace tramvik {
namespace {

constexpr int FramesBeforeTrim = 120;

struct IdleTexture {
    RenderTexturePtr texture;
    int idleFrames = 0;
};

std::vector<IdleTexture> idleTextures;
std::vector<std::weak_ptr<RenderTexture>> borrowedTextures;

const ResetHook resetTemporaries([] {
    idleTextures.clear();
    borrowedTextures.clear();
});

void Unpremultiply(Bitmap& pixels) {
    const std::span<std::uint8_t> bytes = pixels.Bytes();
    for (std::size_t pixel = 0; pixel < bytes.size(); pixel += 4) {
        const int alpha = bytes[pixel + 3];
        // Alpha 0 would divide by zero, and at 255 the division changes nothing.
        if (alpha == 0 || alpha == 255) {
            continue;
        }
        for (std::uint8_t& channel : bytes.subspan(pixel, 3)) {
            // Adding half of alpha rounds to nearest: 64 at alpha 128 gives (16320 + 64) / 128 =
            // 128. The cap catches channels above their alpha, such as 200 at alpha 100, which
            // would overflow a byte.
            channel = static_cast<std::uint8_t>(std::min(255, (channel * 255 + alpha / 2) / alpha));
        }
    }
}

} // namespace

RenderTexture::RenderTexture(const RenderTextureDescriptor& description)
    : Texture({description.width, description.height}, {}), descriptor(description) {}

RenderTexturePtr RenderTexture::Create(const RenderTextureDescriptor& descriptor) {
    return RenderTexturePtr(new RenderTexture(descriptor));
}

RenderTexturePtr RenderTexture::GetTemporary(const RenderTextureDescriptor& descriptor) {
    const auto idle = std::ranges::find_if(
        idleTextures, [&](const IdleTexture& candidate) { return candidate.texture->descriptor == descriptor; });
    RenderTexturePtr texture;
    if (idle != idleTextures.end()) {
        texture = std::move(idle->texture);
        idleTextures.erase(idle);
        // The descriptor does not cover these two, so the last borrower's choices must not carry
        // over.
        texture->filter = FilterMode::Bilinear;
        texture->wrap = WrapMode::Clamp;
    } else {
        texture = Create(descriptor);
    }
    borrowedTextures.push_back(texture);
    return texture;
}

void RenderTexture::ReleaseTemporary(RenderTexturePtr& texture) {
    if (!texture) {
        return;
    }
    // Expired entries lock to null and cannot match, as the texture is not null here.
    if (std::erase_if(borrowedTextures, [&](const auto& borrowed) { return borrowed.lock() == texture; }) == 0) {
        throw Exception("This render texture is not borrowed, or has been released already");
    }
    idleTextures.push_back({std::move(texture)});
}

int RenderTexture::TemporaryCount() {
    return static_cast<int>(std::ranges::count_if(borrowedTextures, [](const auto& held) { return !held.expired(); }));
}

void RenderTexture::TrimPool() {
    for (IdleTexture& idle : idleTextures) {
        ++idle.idleFrames;
    }
    // A texture survives 120 calls without being borrowed and is freed by the 121st.
    std::erase_if(idleTextures, [](const IdleTexture& idle) { return idle.idleFrames > FramesBeforeTrim; });
    std::erase_if(borrowedTextures, [](const auto& borrowed) { return borrowed.expired(); });
}

Bitmap RenderTexture::ReadPixels() const {
    if (!gl::HasContext()) {
        return Bitmap(Width(), Height());
    }
    Bitmap content = gl::ReadPixels(gl::TextureObject::SurfaceOf(*this));
    Unpremultiply(content);
    return content;
}

} // namespace tramvik
