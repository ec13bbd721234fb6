/*
 * Merges what the modules prepared into one draw. `Compose` switches on the keyword of each
 * enabled module that has one, sets that module's values on a working copy of the material, draws
 * the input into the target that the subclass supplies, and then resets the copy. It has to run
 * between the modules' `Apply` and their `OnAfterRenderCompleted`, because the latter may drop the
 * values and textures read here.
 */
#include "engine/postprocess/PostProcessComposer.h"

#include "engine/rendering/Graphics.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"

namespace tramvik {

void CPostProcessComposer::Init() {
    if (!material) {
        material = Material::Create("Hidden/KalvexGames/Compose");
        workingCopy = std::make_shared<Material>(*material);
    }
}

void CPostProcessComposer::DoDestroy() {
    material.reset();
    workingCopy.reset();
}

RenderTexturePtr CPostProcessComposer::Compose(const RenderTexturePtr& input,
                                               std::span<const std::shared_ptr<CPostProcessBase>> passedPostProcesses) {
    // Another camera that shares this composer may have destroyed its material.
    if (!material) {
        Init();
    }

    // Working on a copy leaves no keyword, and no texture that has gone back to the pool, for the next frame.
    Material& composition = *workingCopy;
    for (const auto& module : passedPostProcesses) {
        // A module without a keyword has no part in this pass; its effect is already in `input`.
        // The keyword of a disabled module stays off, as the copy starts each frame from the plain
        // material.
        if (module->ComposeKeyword().empty() || !module->IsEnabled()) {
            continue;
        }
        CGraphics::TrySetActiveShaderKeyword(composition, module->ComposeKeyword(), true);
        for (const SComposeData& data : module->ComposeData()) {
            ApplyComposeData(data, composition);
        }
    }
    RenderTexturePtr target = GetTargetRt();
    if (composition.IsEmpty()) {
        graphics::Blit(input, target);
    } else {
        CGraphics::Blit(input, target, composition, 0, true);
    }
    composition = *material;
    return target;
}

// The first value present wins, in the order render texture, texture, number. An entry with none
// of them is skipped, and a number of 0 is still set, since the test is for presence.
void CPostProcessComposer::ApplyComposeData(const SComposeData& data, Material& mat) {
    if (data.renderTexture) {
        mat.SetTexture(data.propertyHash, data.renderTexture);
    } else if (data.texture2D) {
        mat.SetTexture(data.propertyHash, data.texture2D);
    } else if (data.floatVal) {
        mat.SetFloat(data.propertyHash, *data.floatVal);
    }
}

void CPostProcessComposerToRenderTexture::Init() {
    CPostProcessComposer::Init();
    CGraphics::TrySetActiveShaderKeyword(*material, "_IS_SCENE_CAMERA", true);
}

RenderTexturePtr CPostProcessComposerToRenderTexture::GetTargetRt() {
    // The previous output is held until this point so that `Output` can be read between frames.
    // Releasing it before the next is taken keeps this composer to one texture at a time.
    CRenderTexture::ReleaseTemporary(renderTexture);
    renderTexture = RenderTexture::GetTemporary(descriptor);
    return renderTexture;
}

} // namespace tramvik
