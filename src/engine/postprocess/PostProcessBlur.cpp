/*
 * Blurs an image by drawing it down a chain of ever smaller temporary textures and back up again.
 * The result stays in blurredTexture until OnAfterRenderCompleted or the next Apply releases it.
 * Both directions draw through the virtual Blit, so CPostProcessBlurForDoF changes how a pass is
 * drawn without repeating the chain.
 */
#include "engine/postprocess/PostProcessBlur.h"

#include "engine/rendering/Graphics.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/render/RenderTexture.h"

#include <algorithm>

namespace tramvik {
namespace {

constexpr int MostBlurredLines = 720;
constexpr int DownsamplePass = 0;
constexpr int UpsamplePass = 1;

const PropertyId pixelOffsetId("_PixelOffset");

} // namespace

Int2 CPostProcessBlur::WorkingSize(const Texture& input, float scale) {
    const double inputHeight = input.Height();
    // For a 1920x1080 input and a scale of 0.25, the height is 720 * 0.25 = 180 and the width 320.
    // The outer minimum keeps a scale above 1 from exceeding the input: a scale of 2 would give
    // 1440 lines, which becomes 1080.
    const double height = std::min(double{scale} * std::min(input.Height(), MostBlurredLines), inputHeight);
    return {static_cast<int>(height * input.Width() / inputHeight), static_cast<int>(height)};
}

void CPostProcessBlur::Init(CPostProcessStack& postProcessStack) {
    CPostProcessBase::Init(postProcessStack);
    // bloomAlphaChannel is read only here, so a change to it takes effect at the next Init.
    material = Material::Create(bloomAlphaChannel ? "Hidden/KalvexEngine/BlurKawaseWithAlpha"
                                                  : "Hidden/KalvexEngine/BlurKawase");
}

RenderTexturePtr CPostProcessBlur::Apply(const RenderTexturePtr& inputTexture) {
    if (!material) {
        throw Exception("The blur has not been initialised");
    }
    // Releases what an earlier Apply still holds, before the slots are overwritten.
    OnAfterRenderCompleted();
    material->SetFloat(pixelOffsetId, pixelOffset);

    // At least one level is needed, since the result is taken from cachedTextures[0].
    const auto iterations = static_cast<std::size_t>(std::clamp(downsampleIterations, 1, MaxIterations));
    Int2 size = WorkingSize(*inputTexture, initialDownsample);
    // Starting from 320x180, three levels measure 320x180, 160x90 and 80x45.
    for (std::size_t level = 0; level < iterations; ++level, size /= 2) {
        cachedTextures[level] = CRenderTexture::GetTemporary(size.x, size.y, 0, 1, "Blur");
        Blit(level == 0 ? inputTexture : cachedTextures[level - 1], cachedTextures[level], *material, DownsamplePass,
             true);
    }
    // With three levels, 2 is drawn into 1 and then 1 into 0. Each smaller texture is released as
    // soon as it has been read.
    for (std::size_t level = iterations - 1; level > 0; --level) {
        Blit(cachedTextures[level], cachedTextures[level - 1], *material, UpsamplePass, true);
        CRenderTexture::ReleaseTemporary(cachedTextures[level]);
    }
    blurredTexture = std::move(cachedTextures[0]);
    return nullptr;
}

void CPostProcessBlur::OnAfterRenderCompleted() {
    for (RenderTexturePtr& texture : cachedTextures) {
        CRenderTexture::ReleaseTemporary(texture);
    }
    CRenderTexture::ReleaseTemporary(blurredTexture);
}

void CPostProcessBlur::Blit(const TexturePtr& source, const RenderTexturePtr& destination, Material& mat,
                            int materialPass, bool clearTarget) {
    CGraphics::Blit(source, destination, mat, materialPass, clearTarget);
}

void CPostProcessBlurForDoF::Init(CPostProcessStack& postProcessStack) {
    CPostProcessBlur::Init(postProcessStack);
    // Each band samples the rows that it covers; any other mapping would stretch the image once more in every pass.
    std::vector<Vertex> vertices;
    // The bands cover y from -1 to -0.5 and from 0.5 to 1, with v from 0 to 0.25 and from 0.75 to
    // 1. The middle half is not drawn.
    for (const float bottom : {-1.f, 0.5f}) {
        const float top = bottom + 0.5f;
        for (const Vec2& corner : {Vec2(-1, bottom), Vec2(-1, top), Vec2(1, top), Vec2(1, bottom)}) {
            vertices.push_back({.position = Vec3(corner, 0), .uv = corner * 0.5f + 0.5f});
        }
    }
    // Two triangles for each band; the second band repeats the pattern with 4 added, which keeps
    // the same winding.
    const std::uint32_t indices[] = {0, 2, 1, 0, 3, 2, 4, 6, 5, 4, 7, 6};
    dofBlitMesh = Mesh::Create(vertices, indices);
}

void CPostProcessBlurForDoF::Blit(const TexturePtr& source, const RenderTexturePtr& destination, Material& mat,
                                  int materialPass, bool clearTarget) {
    // The target must be set first, because DrawMesh is given none. The mesh leaves the middle
    // untouched, so without clearing, old contents would remain there.
    CGraphics::SetActiveRenderTextureAndClear(destination, clearTarget);
    mat.SetTexture(PropertyId::MainTexture(), source);
    graphics::DrawMesh(*dofBlitMesh, mat, materialPass);
}

} // namespace tramvik
