#pragma once

#include "platform/render/RenderFwd.h"

#include <string_view>

namespace tramvik {

/// The drawing steps that post-processing is made of. An empty destination is the screen.
class CGraphics {
public:
    static void TrySetActiveShaderKeyword(Material& mat, std::string_view keyword, bool state);

    static void Blit(const TexturePtr& source, const RenderTexturePtr& destination, Material& material,
                     int materialPass, bool clearTarget);
    /// `clearTarget` clears the colour to opaque black.
    static void SetActiveRenderTextureAndClear(const RenderTexturePtr& destination, bool clearTarget,
                                               bool clearDepth = true);
    static void DrawFullscreenQuad(const TexturePtr& source, Material& material, int materialPass);
    static MeshPtr CreateScreenSpaceQuadMesh();

    static void RenderCamWithoutUi(Camera& cam);
};

/// Pooled render textures. Each one that is taken must be released once.
class CRenderTexture {
public:
    /// A side below 1 counts as 1.
    static RenderTexturePtr GetTemporary(int width, int height, int depthBuffer, int antiAliasing,
                                         std::string_view name);
    /// Empties the pointer; an empty one is ignored.
    static void ReleaseTemporary(RenderTexturePtr& renderTexture);
};

} // namespace tramvik
