/*
 * Does the vector, rotation and volume arithmetic of the scene. The free functions keep no state,
 * and those that need a direction pass it through `UnitOrZero`, so a vector without length shows
 * up as zero instead of NaN. Rotations are built up from `AngleAxis` and `FromToRotation`, and
 * `WrapDegrees` underlies the other functions that wrap angles. Planes hold unit normals, which
 * lets `Frustum` compare their distances directly with a radius or a box's reach.
 */
#include "platform/scene/Geometry.h"

#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace tramvik {

namespace {

constexpr float TinyLength = 1e-6f;

Vec3 UnitOrZero(Vec3 vector) {
    const float length = glm::length(vector);
    return length > TinyLength ? vector / length : Vec3(0);
}

// Crossing with an axis almost parallel to `unit` would give next to nothing to normalize, so
// within about 26 degrees of z (cosine 0.9) `Up` replaces `Forward`.
Vec3 AnyPerpendicular(Vec3 unit) {
    return glm::normalize(glm::cross(std::abs(unit.z) < 0.9f ? axis::Forward : axis::Up, unit));
}

} // namespace

Quat Euler(Vec3 degrees) {
    return AngleAxis(degrees.y, axis::Up) * AngleAxis(degrees.x, axis::Right) * AngleAxis(degrees.z, axis::Forward);
}

Quat Euler(float x, float y, float z) {
    return Euler(Vec3(x, y, z));
}

Vec3 ToEuler(Quat rotation) {
    // Doubles limit the error that the matrix adds before the angles are read. `m` is indexed
    // column first, so `m[2]` is where the rotation takes the z axis.
    const glm::dmat3 m = glm::mat3_cast(glm::normalize(glm::dquat(rotation)));
    // This is the size of the cosine of x and is not negative, so x comes out between -90 and 90
    // before wrapping. A turn of (100, 0, 0) therefore returns as (80, 180, 180), the same
    // rotation.
    const double cosPitch = std::hypot(m[2][0], m[2][2]);
    glm::dvec3 radians(std::atan2(-m[2][1], cosPitch), 0, 0);
    if (cosPitch > 1e-4) {
        radians.y = std::atan2(m[2][0], m[2][2]);
        radians.z = std::atan2(m[0][1], m[1][1]);
    } else {
        // Looking straight up or down, yaw and roll are one turn.
        radians.y = std::atan2(-m[0][2], m[0][0]);
    }

    // Rounding keeps noise from turning 0 into 359.99997 and 90 into 89.99999.
    const Vec3 degrees = glm::round(glm::degrees(radians) * 1e4) / 1e4;
    return {WrapDegrees(degrees.x), WrapDegrees(degrees.y), WrapDegrees(degrees.z)};
}

Quat AngleAxis(float degrees, Vec3 axis) {
    const Vec3 unit = UnitOrZero(axis);
    return unit == Vec3(0) ? Quat(1, 0, 0, 0) : glm::angleAxis(glm::radians(degrees), unit);
}

Quat LookRotation(Vec3 forward, Vec3 up) {
    const Vec3 z = UnitOrZero(forward);
    const Vec3 x = UnitOrZero(glm::cross(up, z));
    // No sideways axis exists when `forward` is zero or parallel to `up`. The shortest turn from z
    // is used then, which is no rotation for a zero `z`.
    if (x == Vec3(0)) {
        return FromToRotation(axis::Forward, z);
    }
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

Quat FromToRotation(Vec3 from, Vec3 to) {
    const Vec3 a = UnitOrZero(from);
    const Vec3 b = UnitOrZero(to);
    const float cosine = glm::dot(a, b);
    // For opposite directions both `1 + cosine` and the cross product vanish and leave nothing to
    // normalize. Every perpendicular axis serves equally well for the half turn.
    if (cosine < TinyLength - 1) {
        return AngleAxis(180, AnyPerpendicular(a));
    }
    // Adding 1 to the cosine halves the angle without trigonometry. At 90 degrees the parts are 1
    // and a unit axis, which normalize to the cosine and sine of 45 degrees. A zero input gives no
    // rotation.
    return glm::normalize(Quat(1 + cosine, glm::cross(a, b)));
}

float Angle(Quat from, Quat to) {
    const Quat turn = glm::conjugate(from) * to;
    // A quaternion and its negative are the same rotation, so the sign of `w` is dropped and the
    // result stays within 0 to 180. `atan2` keeps small angles precise where an arc cosine would
    // not.
    return glm::degrees(2 * std::atan2(glm::length(Vec3(turn.x, turn.y, turn.z)), std::abs(turn.w)));
}

Quat Slerp(Quat from, Quat to, float t) {
    return glm::normalize(glm::slerp(from, to, std::clamp(t, 0.0f, 1.0f)));
}

Mat4 PoseMatrix(Vec3 position, Quat rotation, Vec3 scale) {
    const glm::mat3 basis = glm::mat3_cast(rotation);
    // Scaling the rotated axes one by one makes the matrix scale first, then rotate, then move.
    return {Vec4(basis[0] * scale.x, 0), Vec4(basis[1] * scale.y, 0), Vec4(basis[2] * scale.z, 0), Vec4(position, 1)};
}

float WrapDegrees(float degrees) {
    const float wrapped = degrees - std::floor(degrees / 360) * 360;
    // -90 becomes 270. A tiny negative such as -0.000001 rounds up to exactly 360 in the line
    // above, and the test turns that into 0; NaN ends as 0 too.
    return wrapped > 0 && wrapped < 360 ? wrapped : 0;
}

float DeltaAngle(float from, float to) {
    const float delta = WrapDegrees(to - from);
    // From 350 to 10 the wrapped difference is 20; from 10 to 350 it is 340, which becomes -20.
    return delta > 180 ? delta - 360 : delta;
}

float Angle(Vec3 from, Vec3 to) {
    // Adding 0 turns a dot product of -0 into +0. Without it, `atan2(0, -0)` would report 180
    // degrees for a zero vector.
    return glm::degrees(std::atan2(glm::length(glm::cross(from, to)), glm::dot(from, to) + 0.0f));
}

float SignedAngle(Vec2 from, Vec2 to) {
    const float angle = Angle(Vec3(from, 0), Vec3(to, 0));
    return from.x * to.y < from.y * to.x ? -angle : angle;
}

Vec3 Reciprocal(Vec3 vector) {
    const auto invert = [](float value) { return value == 0 ? 0 : 1 / value; };
    return {invert(vector.x), invert(vector.y), invert(vector.z)};
}

Vec3 ProjectOnPlane(Vec3 vector, Vec3 normal) {
    const Vec3 unit = UnitOrZero(normal);
    return vector - unit * glm::dot(vector, unit);
}

Vec3 ClampLength(Vec3 vector, float maxLength) {
    return glm::length(vector) > maxLength ? UnitOrZero(vector) * maxLength : vector;
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime) {
    // The floor on `smoothTime` avoids a division by zero.
    const float stiffness = 2 / std::max(smoothTime, 1e-4f);
    const float decay = std::exp(-stiffness * deltaTime);
    const float offset = current - target;
    // This is the spring's exact solution over the step, not an approximation, so large steps
    // don't overshoot through instability. Starting at rest, (1 + 2) * exp(-2), about 41% of the
    // offset, is left after one `smoothTime`.
    const float drift = (velocity + stiffness * offset) * deltaTime;
    velocity = (velocity - stiffness * drift) * decay;
    return target + (offset + drift) * decay;
}

Ray::Ray(Vec3 origin, Vec3 direction) : origin(origin), direction(UnitOrZero(direction)) {}

// `offset` needs the normalized member, not the parameter of the same name, and relies on `normal`
// being declared before it.
Plane::Plane(Vec3 normal, Vec3 point) : normal(UnitOrZero(normal)), offset(-glm::dot(this->normal, point)) {}

float Plane::DistanceTo(Vec3 point) const {
    return glm::dot(normal, point) + offset;
}

std::optional<float> Plane::Raycast(const Ray& ray) const {
    const float approach = glm::dot(normal, ray.direction);
    if (std::abs(approach) < TinyLength) {
        return std::nullopt;
    }
    // Starting 5 above a floor and heading straight down, `approach` is -1 and the distance 5. A
    // negative result means that the plane lies behind the start.
    const float distance = -DistanceTo(ray.origin) / approach;
    return distance >= 0 ? std::optional(distance) : std::nullopt;
}

bool Bounds::Contains(Vec3 point) const {
    return ClosestPoint(point) == point;
}

bool Bounds::Intersects(const Bounds& other) const {
    return glm::all(glm::lessThanEqual(glm::abs(center - other.center), extents + other.extents));
}

Vec3 Bounds::ClosestPoint(Vec3 point) const {
    return glm::clamp(point, Min(), Max());
}

std::optional<float> Bounds::Raycast(const Ray& ray) const {
    float enter = -std::numeric_limits<float>::infinity();
    float leave = std::numeric_limits<float>::infinity();
    for (int i = 0; i < 3; ++i) {
        const float toCenter = center[i] - ray.origin[i];
        // A ray parallel to this pair of faces never crosses them: it misses if it starts outside
        // them, and otherwise they set no limit.
        if (ray.direction[i] == 0) {
            if (std::abs(toCenter) > extents[i]) {
                return std::nullopt;
            }
            continue;
        }
        const float middle = toCenter / ray.direction[i];
        // The absolute value keeps entry before exit when the ray runs towards the negative side.
        // With the centre 10 ahead and an extent of 1, the ray is between the faces from 9 to 11.
        const float half = std::abs(extents[i] / ray.direction[i]);
        enter = std::max(enter, middle - half);
        leave = std::min(leave, middle + half);
    }
    // The box is hit where the spans of all axes overlap, unless that overlap ends behind the
    // start.
    return enter <= leave && leave >= 0 ? std::optional(enter) : std::nullopt;
}

// A default box is the single point at the origin, so growing one keeps the origin inside.
void Bounds::Encapsulate(Vec3 point) {
    *this = FromMinMax(glm::min(Min(), point), glm::max(Max(), point));
}

void Bounds::Encapsulate(const Bounds& other) {
    *this = FromMinMax(glm::min(Min(), other.Min()), glm::max(Max(), other.Max()));
}

Bounds Bounds::Transformed(const Mat4& matrix) const {
    Vec3 reach(0);
    for (int i = 0; i < 3; ++i) {
        // Absolute values add up the furthest that any corner can reach. A box with extents of 1,
        // turned 45 degrees about y, reaches about 1.41 along x and z.
        reach += glm::abs(Vec3(matrix[i])) * extents[i];
    }
    return {Vec3(matrix * Vec4(center, 1)), reach * 2.0f};
}

Frustum::Frustum(const Mat4& viewProjection) {
    const Mat4 rows = glm::transpose(viewProjection);
    for (int i = 0; i < 6; ++i) {
        // A point is visible while -w <= x <= w, and likewise for y and z. Each even `i` takes the
        // lower limit and the odd one after it the upper, so `i` = 3 gives w - y >= 0. All normals
        // point inwards.
        const Vec4 side = i % 2 == 0 ? rows[3] + rows[i / 2] : rows[3] - rows[i / 2];
        const float length = glm::length(Vec3(side));
        planes[i].normal = Vec3(side) / length;
        planes[i].offset = side.w / length;
    }
}

bool Frustum::Intersects(const Sphere& sphere) const {
    return std::ranges::none_of(planes,
                                [&](const Plane& plane) { return plane.DistanceTo(sphere.center) < -sphere.radius; });
}

bool Frustum::Intersects(const Bounds& bounds) const {
    return std::ranges::none_of(planes, [&](const Plane& plane) {
        // The dot product is how far the box extends along the normal, so the test asks whether
        // even its nearest corner is outside.
        return plane.DistanceTo(bounds.center) < -glm::dot(glm::abs(plane.normal), bounds.extents);
    });
}

} // namespace tramvik
