#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Vector.h"

#include <vector>

namespace tramvik {

class GameObject;
class Graphic;

/// Turns touches and the wheel into pointer events, once a frame before the updates.
///
/// A press that soon follows a tap at the same spot reaches only what the tap reached. Whatever else has come up there
/// was not meant by the second half of a double tap, nor by more taps at that pace, until it has been there for a
/// while. `RapidTaps` excepts what is tapped faster than that. `DeliberateTaps` gives more time, at any pace, to what
/// needs a thought.
class EventSystem {
public:
    /// Every graphic that a tap at the point would reach, topmost first.
    static std::vector<Graphic*> RaycastAll(Vec2 screenPoint);
    static Graphic* Raycast(Vec2 screenPoint);
    /// Whether the interface lies under the first finger, or else under the mouse.
    static bool IsPointerOverUi();
    /// Whether a finger is down, or lifted in this frame, that is to reach nothing: not the scene either.
    static bool IsPressStray();

    /// Call it where the last tap has paid for something or sent it off: its second half must do neither again.
    static void SpendTap();

    /// How many pixels a press must move to become a drag.
    static int DragThreshold();
    static void SetDragThreshold(int pixels);

    static GameObject* Selected();
    static void SetSelected(GameObject* object);
};

} // namespace tramvik
