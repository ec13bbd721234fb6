#pragma once

#include "platform/base/Vector.h"

#include <span>
#include <string>
#include <string_view>

namespace tramvik {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
    bool IsDown() const { return phase != TouchPhase::Ended && phase != TouchPhase::Canceled; }

    int fingerId = 0;
    TouchPhase phase = TouchPhase::Began;
    Vec2 position{0};
    /// Since the previous frame.
    Vec2 delta{0};
    /// One of the two fingers that stand for the wheel or for a right or middle drag. It never presses a widget.
    bool emulated = false;
};

enum class MouseButton { Left, Right, Middle };

enum class Key {
    /// Also the phone's Back.
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Shift,
    Control,
    A,
    C,
    E,
    Q,
    V,
    W,
    X,
};

/// This frame's input. Positions are in pixels from the bottom left of the screen.
///
/// The mouse is a finger and the first finger is the mouse, so either can be read. The wheel is a pinch, a right drag
/// a twist and a middle drag a two-finger pan. Every touch is seen for a frame as it begins and for one as it ends.
class Input {
public:
    static std::span<const Touch> Touches();
    static int TouchCount();
    static const Touch& GetTouch(int index);

    static Vec2 MousePosition();
    /// In notches; away from the user is positive.
    static float WheelDelta();
    /// In notches; to the right is positive. Touchpads have this wheel too.
    static float SidewaysWheelDelta();
    static bool IsHeld(MouseButton button);
    static bool WentDown(MouseButton button);
    static bool WentUp(MouseButton button);

    static bool IsHeld(Key key);
    static bool WentDown(Key key);
    static bool WentUp(Key key);
    /// Went down or repeated: for editing text.
    static bool WasTyped(Key key);
    /// UTF-8.
    static const std::string& TypedText();

    /// A text field switches this on while it has the focus; the window then shows a keyboard where there is one.
    static void SetTextEntryActive(bool active);
    static bool IsTextEntryActive();

    // The window and the tests feed input here. It shows from the end of the next `FramePhase::Input`.
    static void PushMouseMove(Vec2 position);
    static void PushMouseButton(MouseButton button, bool down);
    static void PushWheel(float notches, float sideways = 0);
    static void PushTouch(int fingerId, TouchPhase phase, Vec2 position);
    /// Down on a key that is held is a repeat.
    static void PushKey(Key key, bool down);
    static void PushText(std::string_view text);
    /// Cancels every touch and releases everything, as when the window loses the focus.
    static void PushReleaseAll();
};

} // namespace tramvik
