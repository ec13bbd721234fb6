#pragma once

#include "platform/render/FrameGovernor.h"
#include "platform/render/KeptView.h"
#include "platform/render/ShadowMap.h"

namespace tramvik {

class Light;

/// Draws what one camera sees into its target. One instance serves all cameras, which keeps its lists allocated.
class SceneDrawer {
public:
    void Draw(Camera& camera);

private:
    /// Where and how a camera draws before the result goes to its target.
    struct Scratch {
        Int2 size;
        int samples = 1;
        bool filterEdges = false;
        /// Only what has changed is drawn, over what the last frame left.
        bool isKept = false;
    };

    static Scratch ChooseScratch(const Camera& camera, FrameGovernor::Limits limits);

    /// With what throws a shadow, if a sun is given.
    void Collect(const Camera& camera, const Light* shadowSun);
    void PrepareLight(const Camera& camera, const Light* sun);
    void PrepareFog(const Camera& camera);
    void DrawContent(Camera& camera);
    void DrawThroughScratch(Camera& camera, const Scratch& scratch);
    KeptView::Change Follow(const Camera& camera, Int2 size);
    void CopyChanges(const gl::Surface& surface, const RenderTexturePtr& target);

    DrawList visible;
    Bounds visibleBounds;
    std::vector<Drawable> casters;
    Vec3 lightDirection{0};
    ShadowMap sceneShadows;
    /// For cameras with a sun of their own, which would else make the scene draw its kept shadows in every frame.
    ShadowMap studioShadows;
    KeptView keptView;
};

} // namespace tramvik
