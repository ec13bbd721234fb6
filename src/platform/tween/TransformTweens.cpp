/*
 * Offers the tweens of a transform's position, rotation and scale. Most of them only pick a
 * property and its axes and pass the work on to the general property tweens. Rotation has two
 * drivers of its own: one changes the three angles separately and can make whole turns, the other
 * follows the arc between two orientations.
 */
#include "platform/scene/Geometry.h"
#include "platform/scene/Transform.h"
#include "platform/tween/PropertyDrivers.h"
#include "platform/tween/Tweens.h"

namespace tramvik::tweens {
namespace {

// Until Begin, turn holds the angles that were asked for; after it, the angles to add to the
// start. A relative tween gives the latter from the outset, so its mode has no effect.
class EulerDriver final : public TweenDriver {
public:
    EulerDriver(Transform& target, const AnimatedProperty& property, Vec3 to, RotateMode mode)
        : target(target), property(property), turn(to), mode(mode) {}

    void Begin(bool relative) override {
        from = Vec3(property.read(target));
        for (int axis = 0; axis < 3 && !relative; ++axis) {
            // An angle a hair below zero reads back as almost 360, which would add a whole turn.
            from[axis] -= from[axis] > 359.999f ? 360 : 0;
            // From 350 to 10 degrees, Shortest turns by 20, while the plain difference turns back
            // by 340. That difference also allows more than one turn, such as 0 to 720.
            turn[axis] = mode == RotateMode::Shortest ? DeltaAngle(from[axis], turn[axis]) : turn[axis] - from[axis];
        }
    }

    void Apply(const TweenMoment& moment) override { property.write(target, Widen(from + turn * moment.Progress())); }

private:
    Transform& target;
    const AnimatedProperty& property;
    Vec3 from;
    Vec3 turn;
    RotateMode mode;
};

// Takes the short way round, whatever angles would describe the two orientations.
class ArcDriver final : public TweenDriver {
public:
    ArcDriver(Transform& target, Quat to) : target(target), to(to) {}

    void Begin(bool relative) override {
        from = target.LocalRotation();
        // Multiplying on the right applies the turn in the object's own axes, not in those of its
        // parent.
        to = relative ? from * to : to;
    }

    void Apply(const TweenMoment& moment) override {
        // Normalized, because slerp falls back to plain mixing for nearly equal rotations, and a
        // rotation must keep unit length. An ease that overshoots passes a progress above 1, which
        // carries the turn beyond its end.
        target.SetLocalRotation(glm::normalize(glm::slerp(from, to, moment.Progress())));
    }

private:
    Transform& target;
    Quat from;
    Quat to;
};

} // namespace

Tween Move(Transform& target, Vec3 to, float duration) {
    return Property(target, properties::Position, Axes::All, Widen(to), duration);
}

Tween LocalMove(Transform& target, Vec3 to, float duration) {
    return Property(target, properties::LocalPosition, Axes::All, Widen(to), duration);
}

// Leaves the other axes to whatever else moves them, so it can run beside LocalMoveY.
Tween LocalMoveX(Transform& target, float to, float duration) {
    return Property(target, properties::LocalPosition, Axes::X, Widen(to), duration);
}

Tween LocalMoveY(Transform& target, float to, float duration) {
    return Property(target, properties::LocalPosition, Axes::Y, Widen(to), duration);
}

Tween Scale(Transform& target, Vec3 to, float duration) {
    return Property(target, properties::Scale, Axes::All, Widen(to), duration);
}

Tween Scale(Transform& target, float to, float duration) {
    return Scale(target, Vec3(to), duration);
}

Tween ScaleX(Transform& target, float to, float duration) {
    return Property(target, properties::Scale, Axes::X, Widen(to), duration);
}

Tween ScaleY(Transform& target, float to, float duration) {
    return Property(target, properties::Scale, Axes::Y, Widen(to), duration);
}

// Turns by angles, so the object may take a longer way than LocalRotateTo does between the same
// two orientations.
Tween Rotate(Transform& target, Vec3 to, float duration, RotateMode mode) {
    return Start(target, duration, std::make_unique<EulerDriver>(target, properties::Rotation, to, mode));
}

Tween LocalRotate(Transform& target, Vec3 to, float duration, RotateMode mode) {
    return Start(target, duration, std::make_unique<EulerDriver>(target, properties::LocalRotation, to, mode));
}

Tween LocalRotateTo(Transform& target, Quat to, float duration) {
    return Start(target, duration, std::make_unique<ArcDriver>(target, to));
}

Tween PunchScale(Transform& target, Vec3 punch, float duration, int vibrato, float elasticity) {
    return PunchProperty(target, properties::Scale, punch, duration, vibrato, elasticity);
}

// The punch is added to the local angles, axis by axis, and not combined as a rotation.
Tween PunchRotation(Transform& target, Vec3 punch, float duration, int vibrato, float elasticity) {
    return PunchProperty(target, properties::LocalRotation, punch, duration, vibrato, elasticity);
}

// Shakes around the local position read at the first step and ends there, so other changes to that
// position during the shake are overwritten.
Tween ShakePosition(Transform& target, Vec3 strength, float duration, int vibrato) {
    return ShakeProperty(target, properties::LocalPosition, strength, duration, vibrato);
}

Tween LocalJump(Transform& target, Vec3 to, float power, int jumps, float duration) {
    return JumpProperty(target, properties::LocalPosition, Widen(to), power, jumps, duration);
}

} // namespace tramvik::tweens
