#pragma once

#include "engine/postprocess/PostProcessBloom.h"
#include "engine/postprocess/RenderInput.h"

namespace tramvik {

/// The screen's size, capped by the video quality.
class CRenderInputTramvik final : public CRenderInputBase {
public:
    SRenderImageConfig GetConfig() const override;
};

/// A bloom that the lowest quality does without.
class CPostProcessBloomTramvik final : public CPostProcessBloom {
public:
    bool IsEnabled() const override;
};

/// The effects of each kind of scene. Every stack holds a blur for the frozen frame.
class CPostProcessStacks {
public:
    /// For the city and the world, which have no time to spare.
    static std::shared_ptr<CPostProcessStack> Plain();
    /// Only where there is a GPU for it.
    static std::shared_ptr<CPostProcessStack> WithBloom();
    static std::shared_ptr<CPostProcessStack> WithFlare(float fieldOfView);
};

} // namespace tramvik
