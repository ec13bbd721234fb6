#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "platform/scene/Layer.h"

#include <vector>

namespace tramvik {

/// The value is the pass of the flare's shader.
enum class EPostProcessFlareType { Additive = 0, AlphaBlended = 1 };

/// The quads of a lens flare and how it fades.
class CPostProcessFlareSetup {
public:
    struct SElement {
        Vec3 Offset{0.f};
        /// Half the width and height, in world units.
        Vec2 Scale{1.f};
        Color Tint;
        /// In degrees.
        float Rotation = 0;
        /// Turns with the sun's direction from the middle of the view.
        bool SphericalRotation = false;
        /// The percentage of the way from the sun to the camera.
        float Distance = 0;
        EPostProcessFlareType Type = EPostProcessFlareType::Additive;
        /// A sprite of the atlas.
        int Index = 0;
    };

    /// A glow, a streak and a line of ghosts from `CPostProcessFlareAtlas::CreateDefault`. Sizes and distances only
    /// make sense for one lens and one distance to the sun, so they are worked out for these.
    static CPostProcessFlareSetup CreateSun(float fieldOfView, float nearClip, float sunDistance = 100);

    std::vector<SElement> GetElements(EPostProcessFlareType type) const;

    float GlobalScale = 1;
    float EdgeScaleMultiplier = 1;
    float FadeUpdateSpeed = 5;
    Color GlobalTint;
    /// The layers whose colliders hide the sun.
    LayerMask CollisionMask;
    std::vector<SElement> Elements;
};

} // namespace tramvik
