/*
 * Paints the default flare sprites in code, side by side on one page, and looks up a sprite's
 * rectangle by index. Pixels are white and differ only in opacity, which leaves the colour to each
 * element's tint. A sprite's enumeration value serves both as its column on the page and as its
 * index, so values must run from 0 without gaps.
 */
#include "engine/flare/PostProcessFlareAtlas.h"

#include "engine/logging/Debug.h"
#include "platform/render/Texture.h"

#include <algorithm>
#include <cmath>

namespace tramvik {
namespace {

constexpr int FlareSpriteSide = 96;
constexpr int FlareSpriteCount = 4;

/// `point` runs from -1 to 1; every picture is clear at its edge.
float FlareOpacity(CPostProcessFlareAtlas::EDefaultSprite sprite, Vec2 point) {
    const float radius = glm::length(point);
    const float falloff = std::max(0.f, 1 - radius);
    switch (sprite) {
    case CPostProcessFlareAtlas::Glow:
        return falloff * falloff;
    case CPostProcessFlareAtlas::Star: {
        // The absolute cosine of three times the angle peaks six times per turn, which makes six
        // rays. The exponent grows with the radius, from 4 to 94 at the edge, and narrows them
        // outwards. The smoothstep adds a core that fades out between 0.08 and 0.3.
        const float rays = std::pow(std::abs(std::cos(std::atan2(point.y, point.x) * 3 + 0.6f)), 4 + 90 * radius);
        return rays * falloff * falloff + 1 - glm::smoothstep(0.08f, 0.3f, radius);
    }
    case CPostProcessFlareAtlas::Hexagon: {
        const Vec2 folded = glm::abs(point);
        // Folding leaves one quarter, where two edges are enough: the flat top and a side whose
        // normal is (0.866, 0.5).
        const float reach = std::max(folded.y, folded.x * 0.866f + folded.y * 0.5f);
        return (1 - glm::smoothstep(0.72f, 0.82f, reach)) * (0.6f + 0.5f * reach);
    }
    case CPostProcessFlareAtlas::Ring:
        return glm::smoothstep(0.55f, 0.86f, radius) * (1 - glm::smoothstep(0.86f, 0.96f, radius));
    }
    return 0;
}

} // namespace

CPostProcessFlareAtlas CPostProcessFlareAtlas::CreateDefault() {
    CPostProcessFlareAtlas atlas;
    Bitmap page(FlareSpriteSide * FlareSpriteCount, FlareSpriteSide);
    for (const EDefaultSprite sprite : {Glow, Star, Hexagon, Ring}) {
        for (int y = 0; y < FlareSpriteSide; ++y) {
            for (int x = 0; x < FlareSpriteSide; ++x) {
                // Pixel 0 maps to -1 and pixel 95 to 95 * 2 / 95 - 1 = 1, so the clear rim falls
                // on the outermost pixels.
                const Vec2 point = Vec2(x, y) * (2.f / (FlareSpriteSide - 1)) - 1.f;
                page.SetPixel(sprite * FlareSpriteSide + x, y, Color::White.WithAlpha(FlareOpacity(sprite, point)));
            }
        }
        constexpr float Width = 1.f / FlareSpriteCount;
        atlas.elements.push_back({{static_cast<float>(sprite) * Width, 0, Width, 1}, sprite});
    }
    atlas.Texture = Texture::Create(std::move(page));
    return atlas;
}

Rect CPostProcessFlareAtlas::GetCoordinates(int index) const {
    // The stored Index is compared, not the position in the list; of duplicates the first wins.
    const auto found = std::ranges::find(elements, index, &SElement::Index);
    if (found != elements.end()) {
        return found->Coordinates;
    }
    CDebug::LogError(Format("The flare's atlas has no sprite {0}", index));
    return {};
}

} // namespace tramvik
