#include "platform/scene/Transform.h"

#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"

#include <glm/gtc/quaternion.hpp>

namespace tramvik {

Transform* Transform::Parent() const {
    const GameObject* parent = Object().Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::SetLocalPosition(Vec3 position) {
    StoreLocalPosition(position);
    OnLocalPositionSet();
}

void Transform::StoreLocalPosition(Vec3 position) {
    if (localPosition != position) {
        localPosition = position;
        Invalidate();
    }
}

void Transform::SetLocalRotation(Quat rotation) {
    if (localRotation != rotation) {
        localRotation = glm::normalize(rotation);
        Invalidate();
    }
}

Vec3 Transform::LocalEulerAngles() const {
    return ToEuler(localRotation);
}

void Transform::SetLocalEulerAngles(Vec3 degrees) {
    SetLocalRotation(Euler(degrees));
}

void Transform::SetLocalScale(Vec3 scale) {
    if (localScale != scale) {
        localScale = scale;
        Invalidate();
    }
}

Vec3 Transform::Position() const {
    return Vec3(LocalToWorld()[3]);
}

void Transform::SetPosition(Vec3 position) {
    const Transform* parent = Parent();
    SetLocalPosition(parent ? parent->InverseTransformPoint(position) : position);
}

Quat Transform::Rotation() const {
    Refresh();
    return worldRotation;
}

void Transform::SetRotation(Quat rotation) {
    const Transform* parent = Parent();
    SetLocalRotation(parent ? glm::conjugate(parent->Rotation()) * rotation : rotation);
}

Vec3 Transform::EulerAngles() const {
    return ToEuler(Rotation());
}

void Transform::SetEulerAngles(Vec3 degrees) {
    SetRotation(Euler(degrees));
}

void Transform::SetPositionAndRotation(Vec3 position, Quat rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

Vec3 Transform::WorldScale() const {
    const glm::mat3 unrotated = glm::mat3_cast(glm::conjugate(Rotation())) * glm::mat3(LocalToWorld());
    return {unrotated[0][0], unrotated[1][1], unrotated[2][2]};
}

Vec3 Transform::Right() const {
    return TransformDirection(axis::Right);
}

Vec3 Transform::Up() const {
    return TransformDirection(axis::Up);
}

Vec3 Transform::Forward() const {
    return TransformDirection(axis::Forward);
}

void Transform::LookAt(Vec3 target, Vec3 up) {
    const Vec3 direction = target - Position();
    if (direction != Vec3(0)) {
        SetRotation(LookRotation(direction, up));
    }
}

void Transform::Rotate(Vec3 degrees) {
    SetLocalRotation(localRotation * Euler(degrees));
}

Vec3 Transform::TransformPoint(Vec3 local) const {
    return Vec3(LocalToWorld() * Vec4(local, 1));
}

Vec3 Transform::TransformDirection(Vec3 local) const {
    return Rotation() * local;
}

Vec3 Transform::InverseTransformPoint(Vec3 world) const {
    const Transform* parent = Parent();
    const Vec3 inParent = parent ? parent->InverseTransformPoint(world) : world;
    return (glm::conjugate(localRotation) * (inParent - localPosition)) * Reciprocal(localScale);
}

Vec3 Transform::InverseTransformDirection(Vec3 world) const {
    return glm::conjugate(Rotation()) * world;
}

const Mat4& Transform::LocalToWorld() const {
    Refresh();
    return localToWorld;
}

Mat4 Transform::WorldToLocal() const {
    const Quat none(1, 0, 0, 0);
    const Mat4 fromParent = PoseMatrix(Vec3(0), none, Reciprocal(localScale)) *
                            glm::mat4_cast(glm::conjugate(localRotation)) * PoseMatrix(-localPosition, none, Vec3(1));
    const Transform* parent = Parent();
    return parent ? fromParent * parent->WorldToLocal() : fromParent;
}

void Transform::CopyPoseFrom(const Transform& source) {
    SetLocalRotation(source.localRotation);
    SetLocalScale(source.localScale);
    SetLocalPosition(source.localPosition);
}

void Transform::Invalidate() {
    if (stale) {
        return;
    }
    stale = true;
    for (GameObject* child : Object().children) {
        child->transform->Invalidate();
    }
}

void Transform::Refresh() const {
    if (!stale) {
        return;
    }
    localToWorld = PoseMatrix(localPosition, localRotation, localScale);
    worldRotation = localRotation;
    if (const Transform* parent = Parent()) {
        localToWorld = parent->LocalToWorld() * localToWorld;
        worldRotation = parent->worldRotation * localRotation;
    }
    stale = false;
}

} // namespace tramvik
