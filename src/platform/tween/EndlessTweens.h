#pragma once

namespace tramvik {

class GameObject;

namespace tweens {

/// Endless tweens stand still while their target is within `part`, and go on from there once another part, or none,
/// rests. Tweens with an end always run.
void RestEndless(const GameObject* part);
/// For what moves without end by other means.
bool IsResting(const GameObject& object);

} // namespace tweens

} // namespace tramvik
