#pragma once

#include "platform/base/Ref.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Layer.h"
#include "platform/scene/Routine.h"

namespace tramvik {

class CPostProcessController;

/// Shows one blurred frame in place of the scene, which is not drawn meanwhile.
class CPostProcessFreezedRenderer final : public Trackable {
public:
    static constexpr float BlendDuration = 0.2f;

    void Init(CPostProcessController& controller);
    void SetFreezeRenderer(bool state, bool doBlend);
    /// True during both fades as well.
    bool IsRendererFreezed() const { return freezedRenderSource != nullptr; }
    void OnPostRender();
    void Cleanup();

private:
    void WarmUp();
    void CaptureFrame();
    Routine Blend(float targetAlpha);
    void FinishBlend(float targetAlpha);

    Ref<CPostProcessController> postProcessController;
    RenderTexturePtr freezedRenderSource;
    MaterialPtr composeBlurredTextureMaterial;
    LayerMask savedRenderMaskBeforeRendererFreezed;
    RoutineHandle blend;
    /// Where the running fade is going.
    std::optional<float> blendTarget;
    float freezedRendererAlpha = 0;
    /// A fade-in lies over the captured frame, not the scene, which leaves its frames to the menu that is opening.
    bool fadesFromCapture = false;
};

} // namespace tramvik
