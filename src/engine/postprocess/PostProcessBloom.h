#pragma once

#include "engine/postprocess/PostProcessBlur.h"

namespace tramvik {

/// Which parts of the image are bright enough to bloom.
struct SSoftKnee {
    /// Without it, the shader cuts sharply at a threshold of its own.
    bool useSoftKnee = true;
    float threshold = 0.9f;
    /// The share of `threshold` over which blooming sets in.
    float softThreshold = 0.2f;
};

/// Makes the bright parts of the image glow.
class CPostProcessBloom : public CPostProcessBase {
public:
    /// With a blur of its own that works at a quarter of the size.
    CPostProcessBloom();

    std::string_view ComposeKeyword() const override { return "_BLOOM_ENABLED"; }
    std::span<const SComposeData> ComposeData() const override { return composeData; }

    void Init(CPostProcessStack& postProcessStack) override;
    RenderTexturePtr Apply(const RenderTexturePtr& inputTexture) override;
    void OnAfterRenderCompleted() override;
    void DoCleanup() override { composeData = {}; }
    void DoDestroy() override { material.reset(); }

    /// Used whatever its own enabled flag says.
    std::shared_ptr<CPostProcessBlur> blur;
    SSoftKnee softKnee;
    float bloomIntensity = 1;

private:
    void ApplySoftKnee();

    MaterialPtr material;
    std::array<SComposeData, 2> composeData;
};

} // namespace tramvik
