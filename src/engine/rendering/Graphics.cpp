/*
 * Supplies the full-screen draw that the effects and composers share, and a wrapper around the
 * render texture pool. `Blit` selects the target, clears it and draws one quad with the source as
 * main texture; the target has to come first, because the clear and the draw act on whichever is
 * current.
 */
#include "engine/rendering/Graphics.h"

#include "platform/render/Camera.h"
#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/render/RenderTexture.h"

namespace tramvik {

void CGraphics::TrySetActiveShaderKeyword(Material& mat, std::string_view keyword, bool state) {
    mat.SetKeyword(keyword, state);
}

void CGraphics::Blit(const TexturePtr& source, const RenderTexturePtr& destination, Material& material,
                     int materialPass, bool clearTarget) {
    SetActiveRenderTextureAndClear(destination, clearTarget);
    DrawFullscreenQuad(source, material, materialPass);
}

void CGraphics::SetActiveRenderTextureAndClear(const RenderTexturePtr& destination, bool clearTarget, bool clearDepth) {
    graphics::SetTarget(destination);
    // An empty optional keeps the colours already there. `Blit` relies on the default for
    // `clearDepth`, so it clears depth even when it keeps the colour.
    graphics::Clear(clearTarget ? std::optional(Color::Black) : std::nullopt, clearDepth);
}

void CGraphics::DrawFullscreenQuad(const TexturePtr& source, Material& material, int materialPass) {
    // Built on the first call and shared by all later ones.
    static const MeshPtr simpleBlitMesh = CreateScreenSpaceQuadMesh();
    // This changes the caller's material, which still refers to `source` after the draw.
    material.SetTexture(PropertyId::MainTexture(), source);
    graphics::DrawMesh(*simpleBlitMesh, material, materialPass);
}

MeshPtr CGraphics::CreateScreenSpaceQuadMesh() {
    const Vertex vertices[] = {
        {.position = {-1, -1, 0}, .uv = {0, 0}},
        {.position = {-1, 1, 0}, .uv = {0, 1}},
        {.position = {1, 1, 0}, .uv = {1, 1}},
        {.position = {1, -1, 0}, .uv = {1, 0}},
    };
    // The two triangles share the diagonal from corner 0 to corner 2 and wind the same way,
    // counter-clockwise with y up, so face culling treats both halves alike.
    const std::uint32_t indices[] = {0, 2, 1, 0, 3, 2};
    return Mesh::Create(vertices, indices);
}

void CGraphics::RenderCamWithoutUi(Camera& cam) {
    cam.RenderWithoutPasses();
}

RenderTexturePtr CRenderTexture::GetTemporary(int width, int height, int depthBuffer, int antiAliasing,
                                              std::string_view name) {
    RenderTexturePtr texture =
        RenderTexture::GetTemporary({std::max(width, 1), std::max(height, 1), depthBuffer, antiAliasing});
    // The name is no part of the descriptor, so it is set on every request; a reused texture may
    // still carry an earlier one.
    texture->name = name;
    return texture;
}

void CRenderTexture::ReleaseTemporary(RenderTexturePtr& renderTexture) {
    RenderTexture::ReleaseTemporary(renderTexture);
}

} // namespace tramvik
