/*
 * Keeps a line of points behind a moving object and draws it as a ribbon. LateUpdate ages the
 * points, drops old ones and lets FollowObject move the newest; Describe builds the ribbon anew,
 * with two vertices for each point. Points run from oldest to newest, and one that is not `joined`
 * begins a separate stretch.
 */
#include "platform/particles/TrailRenderer.h"

#include "platform/base/ProcessState.h"
#include "platform/render/Camera.h"
#include "platform/render/Material.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

#include <algorithm>

namespace tramvik {
namespace {

MaterialPtr trailMaterial;
const ResetHook resetTrailMaterial([] { trailMaterial.reset(); });

} // namespace

bool TrailRenderer::Describe(const Camera& camera, Drawable& drawable) {
    if (points.size() < 2) {
        return false;
    }
    drawnVertices.clear();
    drawnIndices.clear();
    for (std::size_t index = 0; index < points.size(); ++index) {
        AppendRib(index, camera.GetTransform().Position());
    }
    drawnMesh.Set(drawnVertices, drawnIndices);
    drawable = {.geometry = &drawnMesh.Geometry(),
                .indexCount = drawnMesh.Geometry().IndexCount(),
                .worldBounds = drawnMesh.LocalBounds()};
    return true;
}

void TrailRenderer::OnDisable() {
    Renderer::OnDisable();
    Clear();
}

void TrailRenderer::LateUpdate() {
    for (Point& point : points) {
        point.age += Time::Delta();
    }
    // One expired point stays, so that the ribbon fades to its end instead of losing a stretch at a time.
    const auto firstLive = std::ranges::find_if(points, [this](const Point& point) { return point.age < time; });
    // With a `time` of 3, ages 5, 4 and 2 lose only the 5. When all have expired, `firstLive` is
    // the end and the whole trail goes.
    points.erase(points.begin(), firstLive == points.begin() || firstLive == points.end() ? firstLive : firstLive - 1);

    if (emitting) {
        FollowObject();
    }
    wasEmitting = emitting;
}

const MaterialPtr& TrailRenderer::DefaultMaterial() const {
    if (!trailMaterial) {
        trailMaterial = Material::Create("Particle");
    }
    return trailMaterial;
}

void TrailRenderer::FollowObject() {
    const Vec3 position = GetTransform().Position();
    if (points.size() < 2 || !wasEmitting) {
        points.push_back({.position = position, .joined = false});
    }
    // The newest point follows the object until it lies far enough from the one before, then stays
    // while a new one takes over. A lone point cannot reach the distance test, because the step
    // above adds an unjoined one after it.
    if (!points.back().joined ||
        glm::distance(points.back().position, points.rbegin()[1].position) >= minVertexDistance) {
        points.emplace_back();
    }
    points.back() = {.position = position};
}

void TrailRenderer::AppendRib(std::size_t index, Vec3 eye) {
    const Point& point = points[index];
    const bool hasPrevious = index > 0 && point.joined;
    const bool hasNext = index + 1 < points.size() && points[index + 1].joined;
    // At the ends of a stretch, the point stands in for the neighbour it lacks.
    const Vec3 direction =
        points[hasNext ? index + 1 : index].position - points[hasPrevious ? index - 1 : index].position;
    const Vec3 across = glm::cross(direction, facing == ParticleFacing::Up ? axis::Up : eye - point.position);

    const float along = time > 0 ? std::min(point.age / time, 1.f) : 1;
    const float halfWidth = widthMultiplier * (width.IsEmpty() ? 1 : width.Evaluate(along)) / 2;
    const float length = glm::length(across);
    // Without movement there is no direction, and dividing by the zero length would spoil the
    // vertices.
    const Vec3 offset = length > 0 ? across * (halfWidth / length) : Vec3(0);
    if (hasPrevious) {
        for (const std::uint32_t corner : {0u, 1u, 2u, 2u, 1u, 3u}) {
            // This point's vertices are not added yet, so the size minus 2 is where the previous
            // pair begins: a joined second point gives 0, 1, 2, 2, 1, 3.
            drawnIndices.push_back(static_cast<std::uint32_t>(drawnVertices.size()) - 2 + corner);
        }
    }
    const Color32 tint = color.Evaluate(along);
    drawnVertices.push_back({.position = point.position - offset, .color = tint, .uv = {along, 0}});
    drawnVertices.push_back({.position = point.position + offset, .color = tint, .uv = {along, 1}});
}

} // namespace tramvik
