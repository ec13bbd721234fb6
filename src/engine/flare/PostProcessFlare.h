#pragma once

#include "engine/flare/PostProcessFlareAtlas.h"
#include "engine/flare/PostProcessFlareMesh.h"
#include "engine/flare/PostProcessFlareProvider.h"
#include "engine/postprocess/PostProcessBase.h"

namespace tramvik {

/// Draws the sun's lens flare into the image, fading it while the sun is out of view or hidden.
class CPostProcessFlare final : public CPostProcessBase {
public:
    /// 0 in the middle of the viewport and 1 on its edge.
    static float ComputeScreenDelta(Vec2 position);
    static float ComputeScreenVisibility(Vec2 position);
    static float ComputeVariableScale(Vec2 position, float multiplier);
    /// 0 when something stands between the two, otherwise 1. It is looked up anew in every second frame.
    float ComputeCollisionAlpha(Vec3 sunPosition, Vec3 cameraPosition);

    /// Without one, or once it has been destroyed, the flare follows the scene's light.
    void SetProvider(Ref<IPostProcessFlareProvider> value) { provider = std::move(value); }

    void Init(CPostProcessStack& postProcessStack) override;
    RenderTexturePtr Apply(const RenderTexturePtr& inputTexture) override;
    void DoDestroy() override;

    /// Both are read when the module is initialised.
    CPostProcessFlareAtlas Atlas;
    CPostProcessFlareSetup Setup;

private:
    void FadeAndGrow(Vec3 sun, Vec3 sunInViewport, const Camera& camera);
    SPostProcessFlareProjection Project(Vec3 sun, Vec2 sunInViewport, const Camera& camera) const;

    Ref<IPostProcessFlareProvider> provider;
    CPostProcessFlareProvider defaultProvider;
    std::vector<CPostProcessFlareMesh> meshes;
    MaterialPtr material;
    float collisionAlpha = 1;
    float currentAlpha = 0;
    float currentScale = 0;
};

} // namespace tramvik
