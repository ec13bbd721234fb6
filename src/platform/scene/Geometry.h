#pragma once

#include "platform/base/Vector.h"

#include <optional>

namespace tramvik {

namespace axis {
inline const Vec3 Right{1, 0, 0};
inline const Vec3 Up{0, 1, 0};
inline const Vec3 Forward{0, 0, 1};
} // namespace axis

// Angles are in degrees. A positive turn is clockwise seen from the tip of its axis.

/// Turns about z, then x, then y.
Quat Euler(Vec3 degrees);
Quat Euler(float x, float y, float z);
/// Each in [0, 360).
Vec3 ToEuler(Quat rotation);
Quat AngleAxis(float degrees, Vec3 axis);
/// Points z along `forward`, with y as near to `up` as it can be. No rotation for a zero `forward`.
Quat LookRotation(Vec3 forward, Vec3 up = Vec3(0, 1, 0));
Quat FromToRotation(Vec3 from, Vec3 to);
float Angle(Quat from, Quat to);
/// The shorter way round; `t` is clamped to [0, 1].
Quat Slerp(Quat from, Quat to, float t);
Mat4 PoseMatrix(Vec3 position, Quat rotation, Vec3 scale);

/// Into [0, 360).
float WrapDegrees(float degrees);
/// The shorter turn from one angle to the other, in (-180, 180].
float DeltaAngle(float from, float to);
/// 0 if either is zero.
float Angle(Vec3 from, Vec3 to);
/// Counter-clockwise is positive.
float SignedAngle(Vec2 from, Vec2 to);

/// 1 / each component, with 0 for 0.
Vec3 Reciprocal(Vec3 vector);
Vec3 ProjectOnPlane(Vec3 vector, Vec3 normal);
Vec3 ClampLength(Vec3 vector, float maxLength);
/// Eases towards `target` like a critically damped spring that takes about `smoothTime`; `velocity` is its state.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime);

/// A half-line. Its direction has length 1.
struct Ray {
    Ray() = default;
    Ray(Vec3 origin, Vec3 direction);

    Vec3 PointAt(float distance) const { return origin + direction * distance; }

    Vec3 origin{0};
    Vec3 direction{0, 0, 1};
};

/// The points p with dot(normal, p) + offset = 0.
struct Plane {
    Plane() = default;
    Plane(Vec3 normal, Vec3 point);

    /// Positive on the side that the normal points to.
    float DistanceTo(Vec3 point) const;
    /// How far along the ray it is hit, from either side.
    std::optional<float> Raycast(const Ray& ray) const;

    Vec3 normal{0, 1, 0};
    float offset = 0;
};

/// An axis-aligned box.
struct Bounds {
    Bounds() = default;
    Bounds(Vec3 center, Vec3 size) : center(center), extents(size * 0.5f) {}
    static Bounds FromMinMax(Vec3 min, Vec3 max) { return {(min + max) * 0.5f, max - min}; }

    Vec3 Size() const { return extents * 2.0f; }
    Vec3 Min() const { return center - extents; }
    Vec3 Max() const { return center + extents; }

    bool Contains(Vec3 point) const;
    bool Intersects(const Bounds& other) const;
    Vec3 ClosestPoint(Vec3 point) const;
    /// How far along the ray it enters; negative when it starts inside.
    std::optional<float> Raycast(const Ray& ray) const;
    void Encapsulate(Vec3 point);
    void Encapsulate(const Bounds& other);
    /// The box around this one after `matrix` has moved it.
    Bounds Transformed(const Mat4& matrix) const;

    Vec3 center{0};
    Vec3 extents{0};
};

struct Sphere {
    Vec3 center{0};
    float radius = 0;
};

/// The volume that a camera sees. The tests may say yes for something just outside a corner.
class Frustum {
public:
    /// Clip space runs from -1 to 1 on all three axes.
    explicit Frustum(const Mat4& viewProjection);

    bool Intersects(const Sphere& sphere) const;
    bool Intersects(const Bounds& bounds) const;

private:
    Plane planes[6];
};

} // namespace tramvik
