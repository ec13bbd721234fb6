#pragma once

#include "engine/postprocess/PostProcessBase.h"
#include "platform/render/RenderTexture.h"

namespace tramvik {

/// Draws the scene's image, with what the modules handed over, in one last pass.
class CPostProcessComposer {
public:
    virtual ~CPostProcessComposer() = default;

    virtual void Init();
    virtual void DoDestroy();

    /// Returns the texture drawn into, or nothing for the screen.
    RenderTexturePtr Compose(const RenderTexturePtr& input,
                             std::span<const std::shared_ptr<CPostProcessBase>> passedPostProcesses);
    void SetTargetTextureDescriptor(const RenderTextureDescriptor& value) { descriptor = value; }
    static void ApplyComposeData(const SComposeData& data, Material& mat);

protected:
    virtual RenderTexturePtr GetTargetRt() = 0;

    MaterialPtr material;
    RenderTextureDescriptor descriptor;

private:
    /// The material with one frame's values; kept for its storage.
    MaterialPtr workingCopy;
};

class CPostProcessComposerToBackbuffer final : public CPostProcessComposer {
protected:
    RenderTexturePtr GetTargetRt() override { return nullptr; }
};

/// Composes into a temporary texture of the descriptor's size, which stays valid until the next frame's.
class CPostProcessComposerToRenderTexture final : public CPostProcessComposer {
public:
    void Init() override;
    const RenderTexturePtr& Output() const { return renderTexture; }

protected:
    RenderTexturePtr GetTargetRt() override;

private:
    RenderTexturePtr renderTexture;
};

} // namespace tramvik
