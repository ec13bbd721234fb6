#pragma once

namespace tramvik {

class GameObject;
class Transform;
class Tween;

/// Fades a row of a list in, a little after the row before it.
void ShowStaggered(GameObject& row, int index);
/// Two punches after a pause. Nothing happens while `running`, which keeps the pulse, is still active.
void PulseTwice(Transform& target, Tween& running, float strength = 0.2f, float pause = 0.5f);

} // namespace tramvik
