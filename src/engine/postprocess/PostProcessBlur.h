#pragma once

#include "engine/postprocess/PostProcessBase.h"

#include <array>

namespace tramvik {

/// Blurs by halving the image again and again and growing it back. It leaves the image alone: others read the result.
class CPostProcessBlur : public CPostProcessBase {
public:
    static constexpr int MaxIterations = 16;

    /// The size of an image once it is cut down to `scale` times 720 lines, and never enlarged.
    static Int2 WorkingSize(const Texture& input, float scale = 1);

    void Init(CPostProcessStack& postProcessStack) override;
    RenderTexturePtr Apply(const RenderTexturePtr& inputTexture) override;
    void OnAfterRenderCompleted() override;
    void DoCleanup() override { OnAfterRenderCompleted(); }
    void DoDestroy() override { material.reset(); }

    /// From the last `Apply`, until the frame is completed.
    const RenderTexturePtr& BlurredTexture() const { return blurredTexture; }

    int downsampleIterations = 4;
    float initialDownsample = 1;
    float pixelOffset = 1;
    /// Blurs alpha too, instead of making the result opaque.
    bool bloomAlphaChannel = false;

protected:
    virtual void Blit(const TexturePtr& source, const RenderTexturePtr& destination, Material& mat, int materialPass,
                      bool clearTarget);

private:
    MaterialPtr material;
    std::array<RenderTexturePtr, MaxIterations> cachedTextures;
    RenderTexturePtr blurredTexture;
};

/// Blurs only the top and the bottom quarter of the image, which is all that `CPostProcessFakeDoF` shows of it.
class CPostProcessBlurForDoF final : public CPostProcessBlur {
public:
    void Init(CPostProcessStack& postProcessStack) override;

protected:
    void Blit(const TexturePtr& source, const RenderTexturePtr& destination, Material& mat, int materialPass,
              bool clearTarget) override;

private:
    MeshPtr dofBlitMesh;
};

} // namespace tramvik
