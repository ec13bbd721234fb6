#pragma once

#include "platform/base/Rect.h"
#include "platform/render/RenderFwd.h"

#include <vector>

namespace tramvik {

/// The pictures that lens flares are made of.
class CPostProcessFlareAtlas {
public:
    struct SElement {
        /// In texture coordinates.
        Rect Coordinates;
        int Index = 0;
    };

    /// The indexes of the default atlas.
    enum EDefaultSprite { Glow, Star, Hexagon, Ring };

    static CPostProcessFlareAtlas CreateDefault();

    /// Logs an error and gives an empty rectangle for an unknown index.
    Rect GetCoordinates(int index) const;

    TexturePtr Texture;
    std::vector<SElement> elements;
};

} // namespace tramvik
