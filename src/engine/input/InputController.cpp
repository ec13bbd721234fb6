/*
 * Turns the platform's key and button changes into a pair of frame numbers for each key, and
 * answers whether it is down, up or pressed by comparing them with the current frame. A hook in
 * the tick phase samples the controllers that are enabled, which enter and leave its list as they
 * are switched on and off. Listeners are called during that sampling, right after the change is
 * stored.
 */
#include "engine/input/InputController.h"

#include "platform/input/Input.h"
#include "platform/render/Screen.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/Time.h"

#include <limits>

namespace tramvik {

namespace {

constexpr int BeforeContainerTicks = -100;

std::vector<CInputController*> enabledInputControllers;

void SampleInputControllers() {
    // Goes by index and asks for the size each time, since a listener may enable another
    // controller, and a vector that grows invalidates its iterators.
    for (size_t i = 0; i < enabledInputControllers.size(); ++i) {
        enabledInputControllers[i]->UpdatePlayerInput();
    }
}

const FrameHook sampleInputControllers(FramePhase::Tick, &SampleInputControllers, BeforeContainerTicks);

} // namespace

bool CInputKey::IsDown() const {
    return capturedFrameDown == Time::FrameCount();
}

bool CInputKey::IsUp() const {
    return capturedFrameUp == Time::FrameCount();
}

bool CInputKey::IsPressed() const {
    return capturedFrameDown < Time::FrameCount() && Time::FrameCount() < capturedFrameUp;
}

void CInputKey::UpdateKeyState(EInputKeyState state) {
    if (state == EInputKeyState::Down) {
        capturedFrameDown = Time::FrameCount();
        // Stands for a release that hasn't come yet. A key that went down in frame 10 counts as
        // pressed from frame 11 until it goes up.
        capturedFrameUp = std::numeric_limits<int>::max();
    } else if (state == EInputKeyState::Up) {
        capturedFrameDown = Never;
        capturedFrameUp = Time::FrameCount();
    }
    OnPress.Invoke(state);
}

void CInputKey::Reset() {
    // With both at -1 no frame matches, so even a held key counts as neither down nor pressed
    // until it goes down again. Listeners aren't told.
    capturedFrameDown = Never;
    capturedFrameUp = Never;
}

void CInputController::AddKeyListener(EInputKey key, const Action<EInputKeyState>& action) {
    GetInputKey(key).OnPress.AddListener(action);
}

void CInputController::RemoveKeyListener(EInputKey key, const Action<EInputKeyState>& action) {
    GetInputKey(key).OnPress.RemoveListener(action);
}

template <class Button> void CInputController::Sample(Button button, EInputKey key) {
    // Down is handled before up, so a tap that begins and ends within one frame leaves the key
    // released, not held.
    if (Input::WentDown(button)) {
        UpdateInputKeyState(key, EInputKeyState::Down);
    }
    if (Input::WentUp(button)) {
        UpdateInputKeyState(key, EInputKeyState::Up);
    }
}

void CInputController::UpdatePlayerInput() {
    Sample(MouseButton::Left, EInputKey::LeftMouseButton);
    Sample(MouseButton::Right, EInputKey::RightMouseButton);
    Sample(MouseButton::Middle, EInputKey::MiddleMouseButton);
    Sample(Key::Escape, EInputKey::Escape);
    Sample(Key::Q, EInputKey::Q);
    Sample(Key::E, EInputKey::E);
}

Vec2 CInputController::PointerPosition() const {
    // The fingers that stand for the wheel are beside the pointer, not under it.
    const bool severalFingers = Input::TouchCount() >= 2 && !Input::GetTouch(0).emulated;
    return severalFingers ? Input::GetTouch(0).position : Input::MousePosition();
}

Vec2 CInputController::PointerPositionNormalized() const {
    return PointerPosition() / Vec2(Screen::Size());
}

void CInputController::OnEnable() {
    enabledInputControllers.push_back(this);
}

void CInputController::OnDisable() {
    std::erase(enabledInputControllers, this);
}

} // namespace tramvik
