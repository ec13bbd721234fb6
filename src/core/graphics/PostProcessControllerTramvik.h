#pragma once

#include "core/graphics/PostProcessFreezedRenderer.h"
#include "engine/postprocess/PostProcessController.h"

namespace tramvik {

class CGameModeManager;
class CPlanarReflections;
enum class EGameMode : int;

/// The game camera's post-processing, with the mirror floor before it and the frozen frame in its place.
class CPostProcessControllerTramvik final : public CPostProcessController {
public:
    void Construct(CGameModeManager& modes);
    void Init() override;

    void SetFreezeRenderer(bool state, bool doBlend) { freezedRenderer.SetFreezeRenderer(state, doBlend); }
    bool IsRendererFreezed() const { return freezedRenderer.IsRendererFreezed(); }

    Ref<CPlanarReflections> PlanarReflections;

private:
    void OnDestroy() override;
    void OnPreRender() override;
    void OnPostRender() override;
    void OnGameModeChange(EGameMode mode);

    CPostProcessFreezedRenderer freezedRenderer;
};

} // namespace tramvik
