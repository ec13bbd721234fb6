#pragma once

#include "engine/postprocess/PostProcessBase.h"

#include <array>

namespace tramvik {

/// Softens the top and the bottom of the image, as in a photograph of a model. It needs a `CPostProcessBlurForDoF`
/// earlier in its stack.
class CPostProcessFakeDoF final : public CPostProcessBase {
public:
    /// With a mask that fades out within the bands that the blur covers.
    CPostProcessFakeDoF();

    std::string_view ComposeKeyword() const override { return "_DOF_ENABLED"; }
    std::span<const SComposeData> ComposeData() const override { return composeData; }

    RenderTexturePtr Apply(const RenderTexturePtr& inputTexture) override;
    void OnAfterRenderCompleted() override { composeData = {}; }
    void DoCleanup() override { composeData = {}; }

    /// Red is how much of the blurred image shows.
    TexturePtr dofMask;

private:
    std::array<SComposeData, 2> composeData;
};

} // namespace tramvik
