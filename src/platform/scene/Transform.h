#pragma once

#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Which pose an object keeps when it gets a new parent.
enum class KeepPose { Local, World };

/// An object's pose: left-handed, x right, y up, z forward; angles in degrees, read back in [0, 360).
class Transform : public Component {
public:
    Transform() = default;

    /// The parent object's transform, or null. The hierarchy itself is the `GameObject`'s.
    Transform* Parent() const;

    Vec3 LocalPosition() const { return localPosition; }
    void SetLocalPosition(Vec3 position);
    Quat LocalRotation() const { return localRotation; }
    void SetLocalRotation(Quat rotation);
    Vec3 LocalEulerAngles() const;
    void SetLocalEulerAngles(Vec3 degrees);
    Vec3 LocalScale() const { return localScale; }
    void SetLocalScale(Vec3 scale);
    void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }

    Vec3 Position() const;
    void SetPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(Quat rotation);
    Vec3 EulerAngles() const;
    void SetEulerAngles(Vec3 degrees);
    void SetPositionAndRotation(Vec3 position, Quat rotation);
    /// The scale in the world, ignoring any skew.
    Vec3 WorldScale() const;

    Vec3 Right() const;
    Vec3 Up() const;
    Vec3 Forward() const;
    void LookAt(Vec3 target, Vec3 up = Vec3(0, 1, 0));
    /// Turns by Euler angles about the object's own axes.
    void Rotate(Vec3 degrees);

    Vec3 TransformPoint(Vec3 local) const;
    Vec3 TransformDirection(Vec3 local) const;
    /// An axis of scale 0 gives 0.
    Vec3 InverseTransformPoint(Vec3 world) const;
    Vec3 InverseTransformDirection(Vec3 world) const;

    const Mat4& LocalToWorld() const;
    Mat4 WorldToLocal() const;

protected:
    /// Moves without calling `OnLocalPositionSet`, for a subclass that derives the position from other data.
    void StoreLocalPosition(Vec3 position);

    /// Somebody set the position directly.
    virtual void OnLocalPositionSet() {}
    /// The object has just been given a new parent, and the pose has been adjusted. Called on inactive objects too,
    /// as is the next hook.
    virtual void OnReparented(KeepPose /*kept*/) {}
    /// A new, empty object has been made under this one.
    virtual void OnChildCreated(GameObject& /*child*/) {}
    /// Takes over the local pose of the transform that this one replaces, or of the source of a copied object.
    virtual void CopyPoseFrom(const Transform& source);

private:
    friend class AnyTemplate;
    friend class GameObject;

    void Invalidate();
    void Refresh() const;

    Vec3 localPosition{0};
    Quat localRotation{1, 0, 0, 0};
    Vec3 localScale{1};
    /// When set, it is set on every descendant too.
    mutable bool stale = true;
    mutable Quat worldRotation{1, 0, 0, 0};
    mutable Mat4 localToWorld{1};
};

} // namespace tramvik
