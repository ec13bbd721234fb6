#pragma once

#include "platform/animation/AnimatedProperty.h"
#include "platform/tween/Tween.h"

#include <cstdint>

namespace tramvik {

class CanvasGroup;
class Graphic;
class Image;
class RectTransform;
class ScrollRect;
class Transform;

enum class RotateMode {
    /// Each angle goes the shorter way round.
    Shortest,
    /// From the angles as they read back (0 to 360) to the ones given, which may lie past a full turn.
    Beyond360,
};

/// Starts tweens. The first argument is the tween's target: the tween ends when that is destroyed, and can be found by
/// it. A tween takes its first step in the next tween phase, and reads its start value then, after any delay.
namespace tweens {

/// An empty sequence, whose target is `owner`.
Tween Sequence(Trackable& owner);
Tween DelayedCall(Trackable& owner, float seconds, Action<> callback);

Tween Value(Trackable& owner, float from, float to, float duration, Action<float> set);
Tween Value(Trackable& owner, Vec3 from, Vec3 to, float duration, Action<Vec3> set);
Tween Value(Trackable& owner, Color from, Color to, float duration, Action<Color> set);
/// Whole numbers, rounded to the nearest and exact at both ends.
Tween Counter(Trackable& owner, std::int64_t from, std::int64_t to, float duration, Action<std::int64_t> set);
/// A data member of `owner`, from whatever it holds when the tween starts.
Tween Field(Trackable& owner, float& field, float to, float duration);
/// Some axes of a property, which `target` must be the component of.
Tween Property(Component& target, const AnimatedProperty& property, Axes axes, Vec4 to, float duration);

Tween Move(Transform& target, Vec3 to, float duration);
Tween LocalMove(Transform& target, Vec3 to, float duration);
Tween LocalMoveX(Transform& target, float to, float duration);
Tween LocalMoveY(Transform& target, float to, float duration);

/// Euler angles. A relative rotation turns by exactly those angles, however large.
Tween Rotate(Transform& target, Vec3 to, float duration, RotateMode mode = RotateMode::Shortest);
Tween LocalRotate(Transform& target, Vec3 to, float duration, RotateMode mode = RotateMode::Shortest);
Tween LocalRotateTo(Transform& target, Quat to, float duration);

Tween Scale(Transform& target, Vec3 to, float duration);
Tween Scale(Transform& target, float to, float duration);
Tween ScaleX(Transform& target, float to, float duration);
Tween ScaleY(Transform& target, float to, float duration);

/// Out by `punch` and back to the start, swinging `vibrato` times a second (at least out and back) and dying away.
/// `elasticity`, 0 to 1, is how far it swings to the other side.
Tween PunchScale(Transform& target, Vec3 punch, float duration, int vibrato = 10, float elasticity = 1);
Tween PunchRotation(Transform& target, Vec3 punch, float duration, int vibrato = 10, float elasticity = 1);
/// Random jolts of up to `strength` on each axis that die away, ending at the start.
Tween ShakePosition(Transform& target, Vec3 strength, float duration, int vibrato = 10);
/// Travels to `to` in `jumps` arcs that rise `power` above the straight line.
Tween LocalJump(Transform& target, Vec3 to, float power, int jumps, float duration);

Tween AnchoredMove(RectTransform& target, Vec2 to, float duration);
Tween AnchoredMoveX(RectTransform& target, float to, float duration);
Tween AnchoredMoveY(RectTransform& target, float to, float duration);
Tween AnchoredJump(RectTransform& target, Vec2 to, float power, int jumps, float duration);
/// The size delta.
Tween Size(RectTransform& target, Vec2 to, float duration);
Tween SizeX(RectTransform& target, float to, float duration);
Tween SizeY(RectTransform& target, float to, float duration);
Tween Tint(Graphic& target, Color to, float duration);
Tween Fade(Graphic& target, float alpha, float duration);
Tween Fade(CanvasGroup& target, float alpha, float duration);
Tween Fill(Image& target, float amount, float duration);
/// The normalised scroll position.
Tween ScrollX(ScrollRect& target, float to, float duration);
Tween ScrollY(ScrollRect& target, float to, float duration);

// By target, or by the id given to `SetId`. Tweens inside a sequence are not found; the sequence is, by its owner.

void Kill(const Trackable& target);
void Kill(std::string_view id);
/// Endless tweens go on.
void Complete(const Trackable& target);
void Complete(std::string_view id);
void CompleteAndKill(const Trackable& target);
void CompleteAndKill(std::string_view id);
void Pause(const Trackable& target);
void Pause(std::string_view id);
void Rewind(const Trackable& target);
void Rewind(std::string_view id);
/// Paused tweens count.
bool IsTweening(const Trackable& target);
bool IsTweening(std::string_view id);

void KillAll();
int ActiveCount();

} // namespace tweens
} // namespace tramvik
