/*
 * Turns queued window and touch events into a state that stays the same for a whole frame. The
 * `Push` functions only append to the queue. Once per frame `Advance` clears the last frame's
 * changes, applies events until one has to wait, and then lets `MouseGestures` add emulated
 * fingers. The left mouse button and the first finger down share one path, so each shows up both
 * as a touch and as the mouse. The public readers return what `Advance` left behind.
 */
#include "platform/input/Input.h"

#include "platform/base/ProcessState.h"
#include "platform/input/MouseGestures.h"
#include "platform/scene/FrameLoop.h"

#include <algorithm>
#include <deque>
#include <variant>
#include <vector>

namespace tramvik {

namespace {

// Real fingers are numbered by whoever pushes them, from 0.
constexpr int MouseFinger = -1;
// Negative like the mouse's number, so they cannot clash with real fingers.
constexpr std::array<int, 2> GestureFingers = {-2, -3};

/// After the window has polled its events.
constexpr int InputHookOrder = 100;

struct MouseMoveEvent {
    Vec2 position;
};
struct MouseButtonEvent {
    MouseButton button;
    bool down;
};
struct WheelEvent {
    float notches;
    float sideways;
};
struct TouchEvent {
    int fingerId;
    TouchPhase phase;
    Vec2 position;
};
struct KeyEvent {
    Key key;
    bool down;
};
struct TextEvent {
    std::string text;
};
struct ReleaseAllEvent {};

using InputEvent =
    std::variant<MouseMoveEvent, MouseButtonEvent, WheelEvent, TouchEvent, KeyEvent, TextEvent, ReleaseAllEvent>;

struct ButtonState {
    // Going down and up count only as changes, while `typed` is also set when a held key reports
    // down again, as key repeat does. The marks add up over the frame, so a button can show both
    // down and up.
    void Set(bool down) {
        wentDown |= down && !held;
        wentUp |= !down && held;
        typed |= down;
        held = down;
    }

    bool held = false;
    bool wentDown = false;
    bool wentUp = false;
    bool typed = false;
};

/// The queue of events and the frame's state that they add up to.
class InputState {
public:
    void Advance() {
        BeginFrame();
        // An event that has to wait stays at the front and holds up all those behind it, which
        // keeps them in order.
        while (!queue.empty() && std::visit([this](const auto& event) { return Apply(event); }, queue.front())) {
            queue.pop_front();
        }
        EmulateGestures();
    }

    ButtonState& Of(MouseButton button) { return buttons.at(static_cast<size_t>(button)); }
    ButtonState& Of(Key key) { return keys.at(static_cast<size_t>(key)); }

    std::deque<InputEvent> queue;
    std::vector<Touch> touches;
    Vec2 mousePosition{0};
    float wheel = 0;
    float sidewaysWheel = 0;
    std::string text;
    bool textEntryActive = false;

private:
    void BeginFrame() {
        // A finger that ended or was cancelled stays visible for the rest of its frame and goes at
        // the start of the next.
        std::erase_if(touches, [](const Touch& touch) { return !touch.IsDown(); });
        for (Touch& touch : touches) {
            touch.phase = TouchPhase::Stationary;
            touch.delta = Vec2(0);
        }
        for (const auto group : {std::span<ButtonState>(buttons), std::span<ButtonState>(keys)}) {
            for (ButtonState& button : group) {
                // Only `held` carries over; the other marks last one frame.
                button = {.held = button.held};
            }
        }
        wheel = sidewaysWheel = 0;
        text.clear();
        editKeyTyped = false;
    }

    // `Apply` returns false for an event that must wait for the next frame, lest it hide one that this frame shows.

    bool Apply(const MouseMoveEvent& event) {
        // While the left button is down the mouse is also a finger. If that finger cannot move
        // yet, the position stays unchanged too, and the whole event is tried again next frame.
        if (FindTouch(MouseFinger) && !Apply(TouchEvent{MouseFinger, TouchPhase::Moved, event.position})) {
            return false;
        }
        mousePosition = event.position;
        return true;
    }

    bool Apply(const MouseButtonEvent& event) {
        if (event.button == MouseButton::Left) {
            return Apply(TouchEvent{MouseFinger, event.down ? TouchPhase::Began : TouchPhase::Ended, mousePosition});
        }
        Of(event.button).Set(event.down);
        return true;
    }

    bool Apply(const WheelEvent& event) {
        wheel += event.notches;
        sidewaysWheel += event.sideways;
        return true;
    }

    bool Apply(const TouchEvent& event) {
        const Touch* touch = FindTouch(event.fingerId);
        // A finger that began or ended in this frame takes no more events until the next. Began,
        // Ended and Began for one finger therefore spread over three frames, and no tap is lost.
        if (touch && (touch->phase == TouchPhase::Began || !touch->IsDown())) {
            return false;
        }
        if (event.phase == TouchPhase::Began) {
            // A real finger takes over from an emulated gesture, which ends in a frame of its own.
            interruptGesture = FindTouch(GestureFingers[0]) != nullptr;
            // Refusing the event gives `EmulateGestures` this frame to cancel its fingers; the new
            // finger gets in on the next. A press also waits if the left button went up in this
            // frame, so that the two stay apart.
            if (interruptGesture || Of(MouseButton::Left).wentUp) {
                return false;
            }
            // The pointer passes on only when no touches are left. If the first of two fingers
            // lifts, the second does not become the mouse.
            pointerFinger = touches.empty() ? event.fingerId : pointerFinger;
        }
        MoveFinger(event, false);
        // Looked up again because `MoveFinger` may have added the touch. It is still missing if a
        // finger that was never down moves or ends.
        if (touch = FindTouch(event.fingerId); touch && pointerFinger == event.fingerId) {
            mousePosition = event.position;
            Of(MouseButton::Left).Set(touch->IsDown());
        }
        return true;
    }

    bool Apply(const KeyEvent& event) {
        const bool modifier = event.key == Key::Shift || event.key == Key::Control;
        const bool frameHasTyping = editKeyTyped || !text.empty();
        // Once something has been typed, further key presses wait, and so do modifier changes. If
        // Control is held and X goes down, a release of Control waits, so the frame shows X with
        // Control. Releases of other keys pass, unless the key went down in this very frame.
        if (Of(event.key).wentDown || (frameHasTyping && (event.down || modifier))) {
            return false;
        }
        Of(event.key).Set(event.down);
        editKeyTyped |= event.down && !modifier;
        return true;
    }

    bool Apply(const TextEvent& event) {
        // Text waits behind a typed key, but several texts in a row join up in one frame.
        if (editKeyTyped) {
            return false;
        }
        text += event.text;
        return true;
    }

    bool Apply(const ReleaseAllEvent&) {
        // A finger that has just begun must be seen for a frame before it is cancelled.
        if (std::ranges::count(touches, TouchPhase::Began, &Touch::phase) > 0) {
            return false;
        }
        for (Touch& touch : touches) {
            // A finger that has already ended keeps its phase and is not turned into a cancelled
            // one.
            touch.phase = touch.IsDown() ? TouchPhase::Canceled : touch.phase;
        }
        for (const auto group : {std::span<ButtonState>(buttons), std::span<ButtonState>(keys)}) {
            for (ButtonState& button : group) {
                button.Set(false);
            }
        }
        // Makes `EmulateGestures` reset the recogniser and cancel its fingers in the same frame.
        interruptGesture = true;
        return true;
    }

    void EmulateGestures() {
        std::optional<MouseGestures::Fingers> fingers;
        // One real finger, or the mouse's own, is enough to stop emulation. With no touches at all
        // the test holds, so a gesture can start.
        if (std::exchange(interruptGesture, false) || !std::ranges::all_of(touches, &Touch::emulated)) {
            gestures = {};
        } else {
            fingers = gestures.Step({mousePosition, wheel, Of(MouseButton::Right).held, Of(MouseButton::Middle).held});
        }
        for (size_t i = 0; i < GestureFingers.size(); ++i) {
            const int id = GestureFingers[i];
            const Touch* touch = FindTouch(id);
            if (fingers) {
                // An emulated finger begins on the first frame of a gesture and moves on later
                // ones. When the gesture stops, it is cancelled where it last was.
                MoveFinger({id, touch ? TouchPhase::Moved : TouchPhase::Began, (*fingers)[i]}, true);
            } else if (touch) {
                MoveFinger({id, TouchPhase::Canceled, touch->position}, true);
            }
        }
    }

    void MoveFinger(const TouchEvent& event, bool emulated) {
        Touch* touch = FindTouch(event.fingerId);
        if (!touch) {
            // Other phases of an unknown finger are ignored, which covers late events for one that
            // was cancelled.
            if (event.phase == TouchPhase::Began) {
                touches.push_back({.fingerId = event.fingerId, .position = event.position, .emulated = emulated});
            }
            return;
        }
        // Several moves in one frame add up: from 10 to 14 and back to 11 gives 4 - 3 = 1.
        touch->delta += event.position - touch->position;
        touch->position = event.position;
        if (event.phase == TouchPhase::Ended || event.phase == TouchPhase::Canceled) {
            touch->phase = event.phase;
        } else if (touch->IsDown() && touch->delta != Vec2(0)) {
            touch->phase = TouchPhase::Moved;
        }
    }

    // The pointer is good only until `touches` gains or loses an entry.
    Touch* FindTouch(int fingerId) {
        const auto found = std::ranges::find(touches, fingerId, &Touch::fingerId);
        return found == touches.end() ? nullptr : &*found;
    }

    // Sized by the enumerators `Middle` and `X`. A value beyond them makes `Of` throw, so a longer
    // enum needs a new bound here.
    std::array<ButtonState, static_cast<size_t>(MouseButton::Middle) + 1> buttons;
    std::array<ButtonState, static_cast<size_t>(Key::X) + 1> keys;
    MouseGestures gestures;
    bool interruptGesture = false;
    /// The finger that acts as the mouse: the first one down.
    int pointerFinger = MouseFinger;
    /// A frame shows one typed key or some text, never both, so their order is never in doubt.
    bool editKeyTyped = false;
};

InputState input;
const FrameHook advanceInput(FramePhase::Input, [] { input.Advance(); }, InputHookOrder);
// Replaces everything, including events still queued and gestures in progress.
const ResetHook resetInput([] { input = {}; });

} // namespace

std::span<const Touch> Input::Touches() {
    // A view of the live list, so it must not be kept past the next `Advance`.
    return input.touches;
}

int Input::TouchCount() {
    return static_cast<int>(input.touches.size());
}

const Touch& Input::GetTouch(int index) {
    return input.touches.at(static_cast<size_t>(index));
}

Vec2 Input::MousePosition() {
    return input.mousePosition;
}

float Input::WheelDelta() {
    return input.wheel;
}

float Input::SidewaysWheelDelta() {
    return input.sidewaysWheel;
}

bool Input::IsHeld(MouseButton button) {
    return input.Of(button).held;
}

bool Input::WentDown(MouseButton button) {
    return input.Of(button).wentDown;
}

bool Input::WentUp(MouseButton button) {
    return input.Of(button).wentUp;
}

bool Input::IsHeld(Key key) {
    return input.Of(key).held;
}

bool Input::WentDown(Key key) {
    return input.Of(key).wentDown;
}

bool Input::WentUp(Key key) {
    return input.Of(key).wentUp;
}

bool Input::WasTyped(Key key) {
    return input.Of(key).typed;
}

const std::string& Input::TypedText() {
    return input.text;
}

void Input::SetTextEntryActive(bool active) {
    // Merely stored: it does not affect how events are applied, and it lasts over frames until set
    // again or reset.
    input.textEntryActive = active;
}

bool Input::IsTextEntryActive() {
    return input.textEntryActive;
}

void Input::PushMouseMove(Vec2 position) {
    input.queue.emplace_back(MouseMoveEvent{position});
}

void Input::PushMouseButton(MouseButton button, bool down) {
    input.queue.emplace_back(MouseButtonEvent{button, down});
}

void Input::PushWheel(float notches, float sideways) {
    input.queue.emplace_back(WheelEvent{notches, sideways});
}

void Input::PushTouch(int fingerId, TouchPhase phase, Vec2 position) {
    input.queue.emplace_back(TouchEvent{fingerId, phase, position});
}

void Input::PushKey(Key key, bool down) {
    input.queue.emplace_back(KeyEvent{key, down});
}

void Input::PushText(std::string_view text) {
    // Copied, since the event may outlive the caller's text.
    input.queue.emplace_back(TextEvent{std::string(text)});
}

void Input::PushReleaseAll() {
    // Queued like the rest, so presses pushed earlier are applied before they are released.
    input.queue.emplace_back(ReleaseAllEvent{});
}

} // namespace tramvik
