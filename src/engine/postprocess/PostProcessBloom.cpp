/*
 * Extracts the bright parts of the image into a temporary texture, blurs them and offers the
 * result to the composer through composeData, leaving the image itself unchanged. The blurred
 * texture stays borrowed until OnAfterRenderCompleted, so composing must happen between Apply and
 * that call.
 */
#include "engine/postprocess/PostProcessBloom.h"

#include "engine/rendering/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"

namespace tramvik {
namespace {

const PropertyId filterId("_Filter");
const PropertyId bloomIntensityId("_BloomIntensity");
const PropertyId bloomTexId("_BloomTex");

} // namespace

CPostProcessBloom::CPostProcessBloom() : blur(std::make_shared<CPostProcessBlur>()) {
    blur->initialDownsample = 0.25f;
    blur->downsampleIterations = 3;
}

void CPostProcessBloom::Init(CPostProcessStack& postProcessStack) {
    CPostProcessBase::Init(postProcessStack);
    blur->Init(postProcessStack);
    if (!material) {
        material = Material::Create("Hidden/KalvexEngine/BloomExtract");
    }
}

RenderTexturePtr CPostProcessBloom::Apply(const RenderTexturePtr& inputTexture) {
    ApplySoftKnee();
    const Int2 size = CPostProcessBlur::WorkingSize(*inputTexture);
    RenderTexturePtr extract = CRenderTexture::GetTemporary(size.x, size.y, 0, 1, "Bloom");
    CGraphics::Blit(inputTexture, extract, *material, 0, true);
    blur->Apply(extract);
    // The blur has written its result to a texture of its own, so the extract can go back already.
    CRenderTexture::ReleaseTemporary(extract);

    composeData[0] = {.propertyHash = bloomIntensityId, .floatVal = GammaToLinear(bloomIntensity)};
    composeData[1] = {.propertyHash = bloomTexId, .renderTexture = blur->BlurredTexture()};
    return nullptr;
}

void CPostProcessBloom::OnAfterRenderCompleted() {
    blur->OnAfterRenderCompleted();
    // Drops the reference to the blurred texture that has just been released.
    composeData = {};
}

void CPostProcessBloom::ApplySoftKnee() {
    CGraphics::TrySetActiveShaderKeyword(*material, "_USE_SOFT_KNEE", softKnee.useSoftKnee);
    if (!softKnee.useSoftKnee) {
        return;
    }
    // With the defaults, knee is 0.9 * 0.2 = 0.18 and the vector is about (0.9, 0.72, 0.36, 1.39).
    // The small addend avoids a division by zero when either setting is 0.
    const float knee = softKnee.threshold * softKnee.softThreshold;
    material->SetVector(filterId, {softKnee.threshold, softKnee.threshold - knee, 2 * knee, 0.25f / (knee + 0.00001f)});
}

} // namespace tramvik
