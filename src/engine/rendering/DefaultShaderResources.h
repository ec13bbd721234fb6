#pragma once

#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

#include <string>
#include <vector>

namespace tramvik {

struct CShaderTexture {
    std::string textureName;
    TexturePtr Texture;
};

/// The textures and values that every shader sees, chiefly the shadows of clouds that drift over the world.
class CDefaultShaderResources {
public:
    /// With the cloud pattern that the lit shader reads.
    CDefaultShaderResources();

    void Init() const;

    std::vector<CShaderTexture> textures;
    /// Tilings are repeats for each world unit, and speeds repeats a second.
    Vec2 mainCloudsScrollSpeed{0.004f, 0.002f};
    Vec2 mainCloudsTiling{0.004f, 0.004f};
    Vec2 secondaryCloudsScrollSpeed{0.007f, 0.001f};
    Vec2 secondaryCloudsTiling{0.0065f, 0.0065f};
    bool temp_enableShadows = false;
};

} // namespace tramvik
