#include "engine/flare/PostProcessFlareSetup.h"

#include "engine/flare/PostProcessFlareAtlas.h"

#include <algorithm>
#include <cmath>

namespace tramvik {
namespace {

struct SSunFlareRow {
    int sprite;
    /// 1 at the sun, 0 in the middle of the view, negative beyond it.
    float place;
    /// In half heights of the view.
    Vec2 size;
    Color tint;
    bool turns;
};

// clang-format off
constexpr SSunFlareRow SunFlareRows[] = {
    // sprite                        place   size            tint                        turns
    {CPostProcessFlareAtlas::Glow,     1.f,   {0.75f, 0.75f}, Color::Hex(0xFFD9A0, 0.55f), false},
    {CPostProcessFlareAtlas::Star,     1.f,   {0.55f, 0.55f}, Color::Hex(0xFFF4DC, 0.80f), false},
    {CPostProcessFlareAtlas::Glow,     1.f,   {1.20f, 0.04f}, Color::Hex(0xBFDDFF, 0.50f), false},
    {CPostProcessFlareAtlas::Hexagon,  0.55f, {0.06f, 0.06f}, Color::Hex(0xFFC27A, 0.22f), true},
    {CPostProcessFlareAtlas::Hexagon,  0.25f, {0.10f, 0.10f}, Color::Hex(0x9BE8C4, 0.14f), true},
    {CPostProcessFlareAtlas::Glow,    -0.15f, {0.05f, 0.05f}, Color::Hex(0xFFFFFF, 0.35f), false},
    {CPostProcessFlareAtlas::Hexagon, -0.45f, {0.15f, 0.15f}, Color::Hex(0x8FB8FF, 0.14f), true},
    {CPostProcessFlareAtlas::Ring,    -0.85f, {0.32f, 0.32f}, Color::Hex(0xD6A8FF, 0.12f), true},
};
// clang-format on

} // namespace

CPostProcessFlareSetup CPostProcessFlareSetup::CreateSun(float fieldOfView, float nearClip, float sunDistance) {
    const float near = nearClip + 0.1f;
    const float halfHeightAtUnitDepth = std::tan(glm::radians(fieldOfView) / 2);
    CPostProcessFlareSetup setup;
    setup.EdgeScaleMultiplier = 0.4f;
    for (const SSunFlareRow& row : SunFlareRows) {
        // The line from the sun ends just before the lens, twice as far from the middle on the opposite side.
        const float towardsCamera = sunDistance * (1 - row.place);
        const float share = towardsCamera / (towardsCamera + near * (2 + row.place));
        const float depth = glm::mix(sunDistance, near, share);
        setup.Elements.push_back({.Scale = row.size * depth * halfHeightAtUnitDepth,
                                  .Tint = row.tint,
                                  .SphericalRotation = row.turns,
                                  .Distance = share * 100,
                                  .Index = row.sprite});
    }
    return setup;
}

std::vector<CPostProcessFlareSetup::SElement> CPostProcessFlareSetup::GetElements(EPostProcessFlareType type) const {
    std::vector<SElement> found;
    std::ranges::copy_if(Elements, std::back_inserter(found),
                         [type](const SElement& element) { return element.Type == type; });
    return found;
}

} // namespace tramvik
