#include "engine/postprocess/PostProcessFakeDoF.h"

#include "engine/postprocess/PostProcessBlur.h"
#include "engine/postprocess/PostProcessStack.h"
#include "platform/render/RenderTexture.h"

namespace tramvik {
namespace {

const PropertyId dofMaskId("_DoFMask");
const PropertyId dofBlurId("_DoFBlur");

TexturePtr PaintBandMask() {
    // Nearer the middle than this, the blur has picked up the black outside its bands.
    constexpr float BandHeight = 0.19f;
    constexpr int Rows = 128;
    Bitmap mask(1, Rows, PixelFormat::Red);
    for (int row = 0; row < Rows; ++row) {
        const float fromEdge = static_cast<float>(std::min(row, Rows - 1 - row)) / Rows;
        mask.SetPixel(0, row, Color::White.Shaded(1 - glm::smoothstep(0.f, BandHeight, fromEdge)));
    }
    return Texture::Create(std::move(mask));
}

} // namespace

CPostProcessFakeDoF::CPostProcessFakeDoF() : dofMask(PaintBandMask()) {}

RenderTexturePtr CPostProcessFakeDoF::Apply(const RenderTexturePtr& inputTexture) {
    const auto* blur =
        postProcessController ? postProcessController->GetPostProcessModule<CPostProcessBlurForDoF>() : nullptr;
    // A texture that is not bound samples as white, so without a blur the sharp image stands in.
    const RenderTexturePtr& blurred = blur && blur->BlurredTexture() ? blur->BlurredTexture() : inputTexture;
    composeData[0] = {.propertyHash = dofMaskId, .texture2D = dofMask};
    composeData[1] = {.propertyHash = dofBlurId, .renderTexture = blurred};
    return nullptr;
}

} // namespace tramvik
