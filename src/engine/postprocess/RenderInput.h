#pragma once

#include "platform/render/Texture.h"

namespace tramvik {

struct SRenderImageConfig {
    int aaSteps = 1;
    int width = 1;
    int height = 1;
    /// Bits of the depth buffer.
    int depth = 0;
    FilterMode filterMode = FilterMode::Bilinear;
    std::string name;
};

/// Says what the scene is rendered into before it is post-processed.
class CRenderInputBase {
public:
    virtual ~CRenderInputBase() = default;

    virtual SRenderImageConfig GetConfig() const = 0;
    /// A temporary texture, which the caller releases.
    RenderTexturePtr GetRenderInput() const;
};

/// A fifth of the screen each way.
class CRenderInput final : public CRenderInputBase {
public:
    SRenderImageConfig GetConfig() const override;
};

} // namespace tramvik
