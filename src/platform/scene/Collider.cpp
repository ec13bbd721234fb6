/*
 * Casts rays against a flat list of the enabled colliders, which OnEnable and OnDisable maintain.
 * Hit filters by layer and world bounds, takes the ray into the collider's local space for
 * LocalRaycast, and turns the answer back into a world distance. Both public casts go through it
 * and differ in how they gather the results.
 */
#include "platform/scene/Collider.h"

#include "platform/scene/GameObject.h"

#include <algorithm>

namespace tramvik {

namespace {

// Rays are cast a few times a frame at most, so a flat list is enough.
std::vector<Collider*> enabledColliders;

} // namespace

std::optional<RayHit> Collider::Raycast(const Ray& ray, float maxDistance, LayerMask mask) {
    std::optional<RayHit> nearest;
    for (Collider* collider : enabledColliders) {
        // The limit shrinks to the nearest hit so far. Hit rejects only what is farther, so of two
        // equal distances the later in the list wins.
        if (auto hit = collider->Hit(ray, nearest ? nearest->distance : maxDistance, mask)) {
            nearest = std::move(hit);
        }
    }
    return nearest;
}

std::vector<RayHit> Collider::RaycastAll(const Ray& ray, float maxDistance, LayerMask mask) {
    std::vector<RayHit> hits;
    for (Collider* collider : enabledColliders) {
        if (auto hit = collider->Hit(ray, maxDistance, mask)) {
            hits.push_back(std::move(*hit));
        }
    }
    std::ranges::stable_sort(hits, {}, &RayHit::distance);
    return hits;
}

Bounds Collider::WorldBounds() const {
    return LocalBounds().Transformed(GetTransform().LocalToWorld());
}

std::optional<RayHit> Collider::Hit(const Ray& ray, float maxDistance, LayerMask mask) {
    if (!mask.Contains(Object().GetLayer()) || !WorldBounds().Raycast(ray)) {
        return std::nullopt;
    }
    const Mat4 toLocal = GetTransform().WorldToLocal();
    const Vec3 localStep = toLocal * Vec4(ray.direction, 0);
    // Local units per unit of world distance. At a uniform scale of 2 it is 0.5, so a local
    // distance of 3 becomes 3 / 0.5 = 6.
    const float stretch = glm::length(localStep);
    if (stretch == 0) {
        return std::nullopt;
    }
    const auto localDistance = LocalRaycast(Ray(toLocal * Vec4(ray.origin, 1), localStep / stretch));
    if (!localDistance || *localDistance < 0 || *localDistance / stretch > maxDistance) {
        return std::nullopt;
    }
    const float distance = *localDistance / stretch;
    return RayHit{this, ray.PointAt(distance), distance};
}

void Collider::OnEnable() {
    slot = enabledColliders.size();
    enabledColliders.push_back(this);
}

void Collider::OnDisable() {
    // The last collider fills the gap, which changes the list's order. Its slot must follow it, or
    // its own removal would take out another collider.
    enabledColliders[slot] = enabledColliders.back();
    enabledColliders[slot]->slot = slot;
    enabledColliders.pop_back();
}

Bounds BoxCollider::LocalBounds() const {
    return {center, glm::abs(size)};
}

std::optional<float> BoxCollider::LocalRaycast(const Ray& ray) const {
    return LocalBounds().Raycast(ray);
}

Bounds SphereCollider::LocalBounds() const {
    return {center, Vec3(radius * 2)};
}

std::optional<float> SphereCollider::LocalRaycast(const Ray& ray) const {
    const float closestAt = glm::dot(center - ray.origin, ray.direction);
    const Vec3 miss = ray.PointAt(closestAt) - center;
    // Pythagoras, for a unit direction: a radius of 5 and a miss of 3 leave a half chord of 4, so
    // a closest point at 10 gives an entry at 6.
    const float halfChordSquared = radius * radius - glm::dot(miss, miss);
    if (halfChordSquared < 0) {
        return std::nullopt;
    }
    // The nearer of the two crossings. It is negative when the ray starts inside, and Hit drops it
    // for that.
    return closestAt - std::sqrt(halfChordSquared);
}

Bounds PlaneCollider::LocalBounds() const {
    return {Vec3(0), Vec3(size.x, 0, size.y)};
}

std::optional<float> PlaneCollider::LocalRaycast(const Ray& ray) const {
    return ray.direction.y < 0 ? LocalBounds().Raycast(ray) : std::nullopt;
}

} // namespace tramvik
