#pragma once

#include "platform/base/Color.h"

namespace tramvik {

/// Linear fog, by depth from the camera.
struct Fog {
    bool enabled = false;
    Color color{0.78f, 0.88f, 0.96f, 1.f};
    float start = 100;
    float end = 400;
};

/// The atmosphere and the quality that all cameras share.
struct RenderSettings {
    static constexpr int QualityLevelCount = 4;

    static RenderSettings& Current();

    /// Sets `samples` and `shadowMapSize` for a level from 0, the cheapest, to 3.
    void SetQualityLevel(int level);

    /// The light that comes from above and from below where the sun does not reach.
    Color skyLight{0.65f, 0.69f, 0.76f, 1.f};
    Color groundLight{0.74f, 0.72f, 0.70f, 1.f};
    Fog fog;

    int qualityLevel = 2;
    int samples = 4;
    bool shadows = true;
    int shadowMapSize = 2048;
    /// How far from the camera shadows reach.
    float shadowDistance = 300;
    /// Cameras that clear the screen draw at most this many lines, stretched to fit; 0 for no limit.
    int renderHeightCap = 0;
    /// Swaps front and back faces, for a camera that looks through a mirror.
    bool invertCulling = false;
};

} // namespace tramvik
