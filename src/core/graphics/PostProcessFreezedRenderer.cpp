#include "core/graphics/PostProcessFreezedRenderer.h"

#include "engine/math/Math.h"
#include "engine/postprocess/PostProcessBlur.h"
#include "engine/postprocess/PostProcessController.h"
#include "engine/postprocess/RenderInput.h"
#include "engine/rendering/Graphics.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/Time.h"

namespace tramvik {

void CPostProcessFreezedRenderer::Init(CPostProcessController& controller) {
    postProcessController = controller;
    composeBlurredTextureMaterial = Material::Create("Hidden/KalvexGames/ComposeAlphaBlended");
    WarmUp();
}

void CPostProcessFreezedRenderer::WarmUp() {
    if (graphics::IsDrawing()) {
        freezedRenderSource = postProcessController->RenderInput().GetRenderInput();
        OnPostRender();
        FinishBlend(0);
    }
}

void CPostProcessFreezedRenderer::SetFreezeRenderer(bool state, bool doBlend) {
    if (!state && !IsRendererFreezed()) {
        return;
    }
    if (!IsRendererFreezed()) {
        CaptureFrame();
    } else if (!state) {
        postProcessController->GetCamera().cullingMask = savedRenderMaskBeforeRendererFreezed;
        fadesFromCapture = false;
    }

    const float targetAlpha = state ? 1 : 0;
    if (doBlend && blendTarget == targetAlpha) {
        return;
    }
    postProcessController->StopRoutine(blend);
    // A load puts the region away, and with it the camera that films there.
    const bool isSeen = postProcessController->IsActiveAndEnabled();
    if (doBlend && isSeen && freezedRendererAlpha != targetAlpha) {
        blendTarget = targetAlpha;
        blend = postProcessController->StartRoutine(Blend(targetAlpha));
    } else {
        FinishBlend(targetAlpha);
    }
}

void CPostProcessFreezedRenderer::CaptureFrame() {
    Camera& camera = postProcessController->GetCamera();
    savedRenderMaskBeforeRendererFreezed = camera.cullingMask;
    freezedRenderSource = postProcessController->RenderInput().GetRenderInput();
    if (!postProcessController->HoldsLastView(freezedRenderSource)) {
        postProcessController->CustomRender(camera.cullingMask, freezedRenderSource, camera.backgroundColor);
    }
    camera.cullingMask = {};
    fadesFromCapture = true;
    if (auto* blur = postProcessController->GetPostProcessModule<CPostProcessBlur>()) {
        blur->Apply(freezedRenderSource);
    }
}

Routine CPostProcessFreezedRenderer::Blend(float targetAlpha) {
    for (float elapsed = 0; elapsed < BlendDuration;) {
        elapsed += Time::Delta();
        freezedRendererAlpha = CMath::Lerp(1 - targetAlpha, targetAlpha, elapsed / BlendDuration);
        co_await WaitFrame();
    }
    FinishBlend(targetAlpha);
}

void CPostProcessFreezedRenderer::FinishBlend(float targetAlpha) {
    freezedRendererAlpha = targetAlpha;
    blendTarget.reset();
    if (targetAlpha > 0) {
        postProcessController->GetCamera().cullingMask = {};
    } else {
        CRenderTexture::ReleaseTemporary(freezedRenderSource);
        if (auto* blur = postProcessController->GetPostProcessModule<CPostProcessBlur>()) {
            blur->OnAfterRenderCompleted();
        }
    }
}

void CPostProcessFreezedRenderer::OnPostRender() {
    auto* blur = postProcessController->GetPostProcessModule<CPostProcessBlur>();
    if (!blur) {
        return;
    }
    // A scene that was activated meanwhile has brought another stack, or cleaned this one.
    if (!blur->BlurredTexture()) {
        blur->Apply(freezedRenderSource);
    }
    if (freezedRendererAlpha == 1) {
        return graphics::CoverScreen(blur->BlurredTexture());
    }
    if (fadesFromCapture) {
        graphics::Blit(freezedRenderSource, nullptr);
    }
    composeBlurredTextureMaterial->SetFloat("_Alpha", freezedRendererAlpha);
    CGraphics::Blit(blur->BlurredTexture(), nullptr, *composeBlurredTextureMaterial, 0, false);
}

void CPostProcessFreezedRenderer::Cleanup() {
    CRenderTexture::ReleaseTemporary(freezedRenderSource);
    composeBlurredTextureMaterial.reset();
}

} // namespace tramvik
