#pragma once

namespace tramvik {

class GameObject;

namespace tweens {

/// Endless tweens stand still while their target is within `part`, and go on from there once another part, or none,
/// rests. Tweens with an end always run.
void RestEndless(const GameObject* part);

// For what moves without end by other means.
bool IsResting(const GameObject& object);
/// This frame's step of whatever moves on a canvas without end. Without a GPU it is that of two frames or none.
float LastingDelta();

} // namespace tweens

} // namespace tramvik
