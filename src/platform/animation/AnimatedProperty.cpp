#include "platform/animation/AnimatedProperty.h"

#include "platform/scene/GameObject.h"

namespace tramvik {
namespace {

Component* TransformOfObject(GameObject& object) {
    return &object.GetTransform();
}

template <Vec3 (Transform::*Get)() const, void (Transform::*Set)(Vec3)>
constexpr AnimatedProperty TransformProperty(bool isAngles = false) {
    return {&TransformOfObject,
            [](const Component& transform) { return Widen((static_cast<const Transform&>(transform).*Get)()); },
            [](Component& transform, Vec4 value) { (static_cast<Transform&>(transform).*Set)(Vec3(value)); }, isAngles};
}

} // namespace

namespace properties {

const AnimatedProperty Position = TransformProperty<&Transform::Position, &Transform::SetPosition>();
const AnimatedProperty LocalPosition = TransformProperty<&Transform::LocalPosition, &Transform::SetLocalPosition>();
const AnimatedProperty Scale = TransformProperty<&Transform::LocalScale, &Transform::SetLocalScale>();
const AnimatedProperty Rotation = TransformProperty<&Transform::EulerAngles, &Transform::SetEulerAngles>(true);
const AnimatedProperty LocalRotation =
    TransformProperty<&Transform::LocalEulerAngles, &Transform::SetLocalEulerAngles>(true);
const AnimatedProperty Active{&TransformOfObject,
                              [](const Component& part) { return Widen(part.Object().IsActiveSelf() ? 1.0f : 0.0f); },
                              [](Component& part, Vec4 value) { part.Object().SetActive(value.x > 0.5f); }};

} // namespace properties

Vec4 Widen(float value) {
    return Vec4(value);
}

Vec4 Widen(Vec2 value) {
    return {value, 0, 0};
}

Vec4 Widen(Vec3 value) {
    return {value, 0};
}

Vec4 Widen(Color value) {
    return {value.r, value.g, value.b, value.a};
}

Color ToColor(Vec4 value) {
    return {value.x, value.y, value.z, value.w};
}

Vec4 MergeAxes(Vec4 others, Vec4 value, Axes axes) {
    const auto bits = static_cast<unsigned>(axes);
    return {bits & 1 ? value.x : others.x, bits & 2 ? value.y : others.y, bits & 4 ? value.z : others.z,
            bits & 8 ? value.w : others.w};
}

} // namespace tramvik
