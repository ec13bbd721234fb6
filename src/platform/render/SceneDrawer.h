#pragma once

#include "platform/render/ShadowMap.h"

namespace tramvik {

class Light;

/// Draws what one camera sees into its target. One instance serves all cameras, which keeps its lists allocated.
class SceneDrawer {
public:
    void Draw(Camera& camera, bool withPasses);

private:
    void Collect(const Camera& camera);
    void PrepareLight(const Camera& camera);
    void PrepareFog(const Camera& camera);
    void DrawContent(Camera& camera, bool withPasses);
    void DrawThroughScratch(Camera& camera, bool withPasses, Int2 size, int samples);

    DrawList visible;
    Bounds visibleBounds;
    std::vector<Drawable> casters;
    ShadowMap shadowMap;
};

} // namespace tramvik
