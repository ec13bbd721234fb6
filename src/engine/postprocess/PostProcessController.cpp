/*
 * Redirects a camera into a pooled texture before it draws, then runs the stack over that texture,
 * composes the result and gives the temporaries back. `OnPreRender` and `OnPostRender` work as a
 * pair through `renderInputTexture`, which is empty whenever the first of them had nothing to do.
 * `CustomRender` goes round the stack, and `lastView` records the latest draw so that
 * `HoldsLastView` can tell whether a texture still shows it.
 */
#include "engine/postprocess/PostProcessController.h"

#include "engine/postprocess/RenderInput.h"
#include "engine/rendering/Graphics.h"
#include "platform/base/Log.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

namespace tramvik {

void CPostProcessController::Init() {
    camera = Object().Get<Camera>();
    SetPostProcessStack(defaultPostProcessStack);
}

void CPostProcessController::SetPostProcessStack(std::shared_ptr<CPostProcessStack> stack) {
    // The outgoing stack gives up its per-frame resources before it is replaced. If the default is
    // empty too, no stack is left and the camera hooks do nothing.
    if (postProcessStack) {
        postProcessStack->DoCleanup();
    }
    lastView = {};
    postProcessStack = stack ? std::move(stack) : defaultPostProcessStack;
    if (postProcessStack) {
        postProcessStack->Init();
    }
}

CRenderInputBase& CPostProcessController::RenderInput() const {
    if (!postProcessStack) {
        throw Exception("The post-process controller has no stack");
    }
    return postProcessStack->RenderInput();
}

void CPostProcessController::SetCameraActive(bool state) {
    camera->SetEnabled(state);
}

void CPostProcessController::Render() {
    camera->Render();
}

void CPostProcessController::CustomRender(LayerMask layersToRender, const RenderTexturePtr& inputTex, Color ground) {
    const LayerMask cullingMask = std::exchange(camera->cullingMask, layersToRender);
    const Color background = std::exchange(camera->backgroundColor, ground);
    RenderTexturePtr target = std::exchange(camera->targetTexture, inputTex);

    // Should the hooks run during this draw, the flag makes both return at once; otherwise
    // `OnPreRender` would swap `inputTex` for the stack's own input.
    customRenderEnabled = true;
    RunGuarded([this] { CGraphics::RenderCamWithoutUi(*camera); });
    customRenderEnabled = false;

    camera->cullingMask = cullingMask;
    camera->backgroundColor = background;
    camera->targetTexture = std::move(target);
}

bool CPostProcessController::HoldsLastView(const RenderTexturePtr& input) const {
    // A view drawn in frame 10 counts in frames 10 and 11, but not in 12. Passing the stored frame
    // to `ViewIn` makes that field equal, so the comparison rests on texture, revision, matrix and
    // layers.
    return Time::FrameCount() - lastView.frame <= 1 && lastView == ViewIn(*input, lastView.frame);
}

CPostProcessController::SDrawnView CPostProcessController::ViewIn(const RenderTexture& texture, int frame) const {
    // The address alone could match a pooled texture that has been reused since, so the revision
    // goes with it.
    return {&texture, texture.Revision(), frame, camera->ViewProjection(), camera->cullingMask};
}

void CPostProcessController::OnDestroy() {
    if (postProcessStack) {
        postProcessStack->DoCleanup();
        postProcessStack->DoDestroy();
    }
    CRenderTexture::ReleaseTemporary(renderInputTexture);
}

void CPostProcessController::OnPreRender() {
    if (customRenderEnabled || !camera || !postProcessStack) {
        return;
    }
    renderInputTexture = RenderInput().GetRenderInput();
    camera->targetTexture = renderInputTexture;
}

void CPostProcessController::OnPostRender() {
    if (customRenderEnabled || !renderInputTexture) {
        return;
    }
    // The camera lets go of the texture before it returns to the pool.
    camera->targetTexture = nullptr;
    // Recorded while the texture is still held and before the modules run. When nothing was drawn,
    // the blank view has a null texture and so matches no input.
    lastView = graphics::IsDrawing() ? ViewIn(*renderInputTexture, Time::FrameCount()) : SDrawnView{};
    postProcessStack->Compose(postProcessStack->ApplyPostprocess(renderInputTexture));
    // Released only after composing, because the stack returns the input itself when no module
    // changes it. The modules' own textures follow for the same reason.
    CRenderTexture::ReleaseTemporary(renderInputTexture);
    postProcessStack->CleanupAfterRender();
}

} // namespace tramvik
