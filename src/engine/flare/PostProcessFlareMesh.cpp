/*
 * Lays out four vertices and two triangles per element once, with fixed texture coordinates, and
 * recomputes positions and colours on each Update. Both passes walk the elements and their corners
 * in the same order, which is all that ties a vertex to its element.
 */
#include "engine/flare/PostProcessFlareMesh.h"

#include "engine/flare/PostProcessFlareAtlas.h"

#include <cmath>

namespace tramvik {
namespace {

constexpr Vec2 FlareCorners[] = {{1, 1}, {-1, -1}, {1, -1}, {-1, 1}};
constexpr float LeastFlareDistance = 3;

} // namespace

CPostProcessFlareMesh::CPostProcessFlareMesh(EPostProcessFlareType flareType, const CPostProcessFlareSetup& setup,
                                             const CPostProcessFlareAtlas& atlas)
    : type(flareType), elements(setup.GetElements(flareType)) {
    for (const CPostProcessFlareSetup::SElement& element : elements) {
        for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 3u, 1u}) {
            // The element's vertices are added after its indices, so the current size is its first
            // vertex: the second element gets 4, 5, 6 and 4, 7, 5.
            indices.push_back(static_cast<std::uint32_t>(vertices.size()) + corner);
        }
        const Rect sprite = atlas.GetCoordinates(element.Index);
        for (const Vec2& corner : FlareCorners) {
            vertices.push_back({.uv = sprite.Center() + sprite.Size() * corner / 2.f});
        }
    }
}

void CPostProcessFlareMesh::Update(const SPostProcessFlareProjection& projection) {
    auto vertex = vertices.begin();
    for (const CPostProcessFlareSetup::SElement& element : elements) {
        // Turns the percentage into a fraction, with a floor: an element at distance 0 still moves
        // 0.03 of the way towards the camera.
        const float share = std::max(element.Distance, LeastFlareDistance) * 0.01f;
        const Vec3 alongLine = element.Offset + projection.Projection * (share * projection.SunDistance);
        // The sideways push grows with the share, so elements near the sun hardly move and those
        // near the lens move most.
        const Vec3 center =
            projection.RotationSun * (alongLine + projection.RotationCamera * (projection.Distortion * share));

        const float angle =
            glm::radians(element.Rotation) + (element.SphericalRotation ? projection.SphericalDelta : 0);
        const Vec2 across = Vec2(std::cos(angle), std::sin(angle)) * element.Scale.x * projection.Scale;
        const Vec2 up = Vec2(-std::sin(angle), std::cos(angle)) * element.Scale.y * projection.Scale;
        Color tint = element.Tint * projection.Tint;
        tint.a *= projection.Alpha * (element.SphericalRotation ? projection.SphericalAlpha : 1);
        for (const Vec2& corner : FlareCorners) {
            // The corner is added after the rotation, which keeps the quad flat in the mesh's own
            // plane.
            vertex->position = center + Vec3(across * corner.x + up * corner.y, 0);
            vertex->color = tint;
            ++vertex;
        }
    }
    mesh->Set(vertices, indices);
}

} // namespace tramvik
