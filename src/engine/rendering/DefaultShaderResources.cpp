/*
 * Paints a repeating cloud pattern once, on construction, and publishes it to all shaders as
 * global properties. `Init` hands over the scroll speeds, tilings and shadow switch as they are at
 * that moment, so a later change to a member shows only after another `Init`.
 */
#include "engine/rendering/DefaultShaderResources.h"

#include "platform/base/Noise.h"
#include "platform/render/PropertyBlock.h"
#include "platform/render/Texture.h"

namespace tramvik {
namespace {

/// Noise that repeats over the unit square: four shifted copies, each fading out towards its far edges.
float TilingNoise(Vec2 point) {
    constexpr float Frequency = 5.3f;
    const auto noise = [&](float x, float y) {
        return PerlinNoise((point.x + x) * Frequency, (point.y + y) * Frequency);
    };
    // Opposite edges meet: at x = 0 only the copy shifted by 1 counts, and at x = 1 only the
    // unshifted one, so both sample the noise at 1. The same holds for y.
    return glm::mix(glm::mix(noise(1, 1), noise(0, 1), point.x), glm::mix(noise(1, 0), noise(0, 0), point.x), point.y);
}

/// How much sun gets through.
TexturePtr PaintClouds() {
    constexpr int Side = 64;
    Bitmap clouds(Side, Side, PixelFormat::Red);
    for (int y = 0; y < Side; ++y) {
        for (int x = 0; x < Side; ++x) {
            // Dividing by 64 rather than 63 leaves out the far edge, which would repeat texel 0
            // when tiled. Noise up to 0.44 gives 0.45 and noise from 0.58 gives full sun; halfway,
            // 0.51 gives 0.725.
            const float clearSky = glm::smoothstep(0.44f, 0.58f, TilingNoise(Vec2(x, y) / float{Side}));
            clouds.SetPixel(x, y, Color::White.Shaded(glm::mix(0.45f, 1.f, clearSky)));
        }
    }
    return Texture::Create(std::move(clouds), FilterMode::Bilinear, WrapMode::Repeat);
}

} // namespace

CDefaultShaderResources::CDefaultShaderResources() : textures{{"_WorldClouds", PaintClouds()}} {}

void CDefaultShaderResources::Init() const {
    PropertyBlock& globals = PropertyBlock::Globals();
    for (const CShaderTexture& entry : textures) {
        globals.SetTexture(PropertyId(entry.textureName), entry.Texture);
    }
    globals.SetVector("_WorldCloudsMainScrollSpeed", Vec4(mainCloudsScrollSpeed, 0, 0));
    globals.SetVector("_WorldCloudsMainTiling", Vec4(mainCloudsTiling, 0, 0));
    globals.SetVector("_WorldCloudsSecondaryScrollSpeed", Vec4(secondaryCloudsScrollSpeed, 0, 0));
    globals.SetVector("_WorldCloudsSecondaryTiling", Vec4(secondaryCloudsTiling, 0, 0));
    globals.SetKeyword("_WORLD_SHADOWS", temp_enableShadows);
}

} // namespace tramvik
