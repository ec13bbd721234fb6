#pragma once

namespace tramvik {

class GameObject;
class Transform;
class Tween;

/// Fades a row of a list in, a little after the row before it.
void ShowStaggered(GameObject& row, int index);
/// Two punches after a pause. Nothing happens while `running`, which keeps the pulse, is still active.
void PulseTwice(Transform& target, Tween& running, float strength = 0.2f, float pause = 0.5f);

/// Shrinks it for a moment, as when some of an amount is spent. This one and the next cut short what `running` keeps.
void Dip(Transform& target, Tween& running);
/// Three large swells, for the way to more of what has run out.
void SwellThrice(Transform& target, Tween& running, float scale = 1.5f);

} // namespace tramvik
