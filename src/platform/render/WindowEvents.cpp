#include "platform/render/WindowEvents.h"

#include "platform/input/Input.h"
#include "platform/render/Screen.h"
#include "platform/scene/Application.h"

#include <SDL.h>

#include <algorithm>
#include <optional>

namespace tramvik {
namespace {

struct KeyBinding {
    SDL_Keycode code;
    Key key;
};

// clang-format off
constexpr KeyBinding KeyBindings[] = {
    {SDLK_ESCAPE,    Key::Escape},
    {SDLK_AC_BACK,   Key::Escape},
    {SDLK_RETURN,    Key::Enter},
    {SDLK_KP_ENTER,  Key::Enter},
    {SDLK_TAB,       Key::Tab},
    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_DELETE,    Key::Delete},
    {SDLK_LEFT,      Key::Left},
    {SDLK_RIGHT,     Key::Right},
    {SDLK_UP,        Key::Up},
    {SDLK_DOWN,      Key::Down},
    {SDLK_HOME,      Key::Home},
    {SDLK_END,       Key::End},
    {SDLK_LSHIFT,    Key::Shift},
    {SDLK_RSHIFT,    Key::Shift},
    {SDLK_LCTRL,     Key::Control},
    {SDLK_RCTRL,     Key::Control},
    {SDLK_a,         Key::A},
    {SDLK_c,         Key::C},
    {SDLK_e,         Key::E},
    {SDLK_q,         Key::Q},
    {SDLK_v,         Key::V},
    {SDLK_w,         Key::W},
    {SDLK_x,         Key::X},
};
// clang-format on

/// From a share of the window, measured from its top left.
Vec2 ToScreenPixels(Vec2 share) {
    return Vec2(share.x, 1 - share.y) * Vec2(Screen::Size());
}

void ForwardMousePosition(SDL_Window& window, int x, int y) {
    Int2 points;
    SDL_GetWindowSize(&window, &points.x, &points.y);
    Input::PushMouseMove(ToScreenPixels((Vec2(x, y) + 0.5f) / Vec2(glm::max(points, Int2(1)))));
}

void ForwardMouseButton(const SDL_MouseButtonEvent& event) {
    const bool down = event.state == SDL_PRESSED;
    if (event.button == SDL_BUTTON_LEFT) {
        Input::PushMouseButton(MouseButton::Left, down);
    } else if (event.button == SDL_BUTTON_RIGHT) {
        Input::PushMouseButton(MouseButton::Right, down);
    } else if (event.button == SDL_BUTTON_MIDDLE) {
        Input::PushMouseButton(MouseButton::Middle, down);
    }
}

void ForwardFinger(const SDL_TouchFingerEvent& event, TouchPhase phase) {
    // A touchpad reports fingers too, but those move the mouse.
    if (SDL_GetTouchDeviceType(event.touchId) == SDL_TOUCH_DEVICE_DIRECT) {
        Input::PushTouch(static_cast<int>(event.fingerId & 0xFFFFFF), phase, ToScreenPixels({event.x, event.y}));
    }
}

/// What the window was like before it went to full screen, as far as it forgets that itself.
struct FormerLook {
    bool isMaximized = false;
    /// Only without a window manager, which would give it the screen's size, and then its own one back.
    std::optional<SDL_Rect> place;
};
FormerLook formerLook;

bool IsManaged(SDL_Window& window) {
    int titleBar = 0;
    const bool isFrameKnown = SDL_GetWindowBordersSize(&window, &titleBar, nullptr, nullptr, nullptr) == 0;
    return !isFrameKnown || titleBar > 0 || (SDL_GetWindowFlags(&window) & SDL_WINDOW_MAXIMIZED);
}

SDL_Rect PlaceOf(SDL_Window& window) {
    SDL_Rect place;
    SDL_GetWindowPosition(&window, &place.x, &place.y);
    SDL_GetWindowSize(&window, &place.w, &place.h);
    return place;
}

void SetPlace(SDL_Window& window, const SDL_Rect& place) {
    SDL_SetWindowPosition(&window, place.x, place.y);
    SDL_SetWindowSize(&window, place.w, place.h);
}

bool IsFullscreenKey(const SDL_KeyboardEvent& event) {
    return event.keysym.sym == SDLK_F11 || (event.keysym.sym == SDLK_RETURN && (event.keysym.mod & KMOD_ALT) != 0);
}

void ForwardKey(SDL_Window& window, const SDL_KeyboardEvent& event) {
    if (event.state == SDL_PRESSED && IsFullscreenKey(event)) {
        if (event.repeat == 0) {
            ToggleFullscreen(window);
        }
        return;
    }
    const auto* binding = std::ranges::find(KeyBindings, event.keysym.sym, &KeyBinding::code);
    if (binding != std::end(KeyBindings)) {
        Input::PushKey(binding->key, event.state == SDL_PRESSED);
    }
}

void ForwardWindowChange(const SDL_WindowEvent& event) {
    if (event.event == SDL_WINDOWEVENT_FOCUS_LOST || event.event == SDL_WINDOWEVENT_FOCUS_GAINED) {
        Application::OnWindowFocus().Invoke(event.event == SDL_WINDOWEVENT_FOCUS_GAINED);
    }
    if (event.event == SDL_WINDOWEVENT_FOCUS_LOST) {
        Input::PushReleaseAll();
    } else if (event.event == SDL_WINDOWEVENT_MINIMIZED) {
        Application::Suspend();
    } else if (event.event == SDL_WINDOWEVENT_RESTORED || event.event == SDL_WINDOWEVENT_FOCUS_GAINED) {
        if (Application::IsPaused()) {
            Application::Resume();
        }
    }
}

void ForwardEvent(SDL_Window& window, const SDL_Event& event) {
    switch (event.type) {
    case SDL_QUIT:
        return Application::RequestQuit();
    case SDL_APP_LOWMEMORY:
        return Application::NotifyLowMemory();
    case SDL_WINDOWEVENT:
        return ForwardWindowChange(event.window);
    case SDL_MOUSEMOTION:
        return ForwardMousePosition(window, event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        ForwardMousePosition(window, event.button.x, event.button.y);
        return ForwardMouseButton(event.button);
    case SDL_MOUSEWHEEL:
        return Input::PushWheel(event.wheel.preciseY, event.wheel.preciseX);
    case SDL_FINGERDOWN:
        return ForwardFinger(event.tfinger, TouchPhase::Began);
    case SDL_FINGERMOTION:
        return ForwardFinger(event.tfinger, TouchPhase::Moved);
    case SDL_FINGERUP:
        return ForwardFinger(event.tfinger, TouchPhase::Ended);
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        return ForwardKey(window, event.key);
    case SDL_TEXTINPUT:
        return Input::PushText(event.text.text);
    default:
        return;
    }
}

} // namespace

void ToggleFullscreen(SDL_Window& window) {
    const Uint32 flags = SDL_GetWindowFlags(&window);
    if ((flags & SDL_WINDOW_FULLSCREEN_DESKTOP) != SDL_WINDOW_FULLSCREEN_DESKTOP) {
        formerLook = {.isMaximized = (flags & SDL_WINDOW_MAXIMIZED) != 0};
        SDL_Rect screen;
        if (!IsManaged(window) && SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(&window), &screen) == 0) {
            formerLook.place = PlaceOf(window);
            SetPlace(window, screen);
        }
        SDL_SetWindowFullscreen(&window, SDL_WINDOW_FULLSCREEN_DESKTOP);
        return;
    }
    SDL_SetWindowFullscreen(&window, 0);
    if (formerLook.isMaximized) {
        SDL_MaximizeWindow(&window);
    } else if (formerLook.place) {
        SetPlace(window, *formerLook.place);
    }
}

bool PumpWindowEvents(SDL_Window& window) {
    if (Input::IsTextEntryActive() && !SDL_IsTextInputActive()) {
        SDL_StartTextInput();
    } else if (!Input::IsTextEntryActive() && SDL_IsTextInputActive()) {
        SDL_StopTextInput();
    }

    bool isPictureLost = false;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        isPictureLost |= event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_EXPOSED;
        ForwardEvent(window, event);
    }
    return isPictureLost;
}

} // namespace tramvik
