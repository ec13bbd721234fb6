#include "core/graphics/PostProcessControllerTramvik.h"

#include "core/graphics/PlanarReflections.h"
#include "core/modes/GameModeManager.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CPostProcessControllerTramvik::Construct(CGameModeManager& modes) {
    modes.OnGameModeChange += Bind(this, &CPostProcessControllerTramvik::OnGameModeChange);
}

void CPostProcessControllerTramvik::Init() {
    CPostProcessController::Init();
    freezedRenderer.Init(*this);
    PlanarReflections = Object().Get<CPlanarReflections>();
    PlanarReflections->Init();
}

void CPostProcessControllerTramvik::OnDestroy() {
    CPostProcessController::OnDestroy();
    freezedRenderer.Cleanup();
}

void CPostProcessControllerTramvik::OnPreRender() {
    // The frozen frame covers the screen, of which only what changes over it is drawn again.
    const bool isCovered = IsRendererFreezed() && GetCamera().cullingMask == LayerMask();
    GetCamera().clearMode = isCovered ? ClearMode::Nothing : ClearMode::Color;
    if (!PlanarReflections || customRenderEnabled || IsRendererFreezed()) {
        return;
    }
    PlanarReflections->ExecuteBeforeCameraRender(GetCamera());
    CPostProcessController::OnPreRender();
}

void CPostProcessControllerTramvik::OnPostRender() {
    if (customRenderEnabled || !IsRendererFreezed()) {
        CPostProcessController::OnPostRender();
    } else {
        freezedRenderer.OnPostRender();
    }
}

void CPostProcessControllerTramvik::OnGameModeChange(EGameMode mode) {
    PlanarReflections->SetActivePlanarReflection(mode == EGameMode::CrateOpening);
}

} // namespace tramvik
