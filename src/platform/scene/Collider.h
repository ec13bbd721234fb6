#pragma once

#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Layer.h"

namespace tramvik {

class Collider;

struct RayHit {
    Ref<Collider> collider;
    Vec3 point;
    float distance = 0;
};

/// A shape, in its object's local space, that rays hit while it is enabled. A ray that starts inside passes through.
class Collider : public Component {
public:
    static constexpr LayerMask DefaultMask = ~LayerMask(Layer::IgnoreRaycast);

    /// The nearest hit among the colliders on the layers of `mask`.
    static std::optional<RayHit> Raycast(const Ray& ray, float maxDistance, LayerMask mask = DefaultMask);
    /// Every hit, nearest first.
    static std::vector<RayHit> RaycastAll(const Ray& ray, float maxDistance, LayerMask mask = DefaultMask);

    Bounds WorldBounds() const;

protected:
    virtual Bounds LocalBounds() const = 0;
    virtual std::optional<float> LocalRaycast(const Ray& ray) const = 0;

    void OnEnable() final;
    void OnDisable() final;

private:
    std::optional<RayHit> Hit(const Ray& ray, float maxDistance, LayerMask mask);

    size_t slot = 0;
};

class BoxCollider final : public Collider {
public:
    BoxCollider() = default;
    BoxCollider(Vec3 center, Vec3 size) : center(center), size(size) {}

    Vec3 center{0};
    Vec3 size{1};

private:
    Bounds LocalBounds() const override;
    std::optional<float> LocalRaycast(const Ray& ray) const override;
};

class SphereCollider final : public Collider {
public:
    SphereCollider() = default;
    SphereCollider(Vec3 center, float radius) : center(center), radius(radius) {}

    Vec3 center{0};
    float radius = 0.5f;

private:
    Bounds LocalBounds() const override;
    std::optional<float> LocalRaycast(const Ray& ray) const override;
};

/// A rectangle in the object's xz plane, hit from above only.
class PlaneCollider final : public Collider {
public:
    PlaneCollider() = default;
    explicit PlaneCollider(Vec2 size) : size(size) {}

    Vec2 size{1};

private:
    Bounds LocalBounds() const override;
    std::optional<float> LocalRaycast(const Ray& ray) const override;
};

} // namespace tramvik
