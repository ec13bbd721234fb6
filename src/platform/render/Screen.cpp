#include "platform/render/Screen.h"

#include "platform/base/ProcessState.h"
#include "platform/render/gl/Context.h"

#include <SDL.h>

#include <algorithm>

namespace tramvik {
namespace {

constexpr int UsualRefreshRate = 60;

struct ScreenState {
    Int2 size{1280, 720};
    Vec2 lowInsets{0};
    Vec2 highInsets{0};
};
ScreenState screenState;

const ResetHook resetScreen([] { screenState = {}; });

/// Negative when there is no monitor to ask.
int MonitorIndex() {
    return gl::IsInWindow() ? SDL_GetWindowDisplayIndex(gl::ContextWindow()) : -1;
}

} // namespace

int Screen::Width() {
    return screenState.size.x;
}

int Screen::Height() {
    return screenState.size.y;
}

Int2 Screen::Size() {
    return screenState.size;
}

float Screen::Aspect() {
    return static_cast<float>(Width()) / static_cast<float>(Height());
}

Rect Screen::SafeArea() {
    return Rect::FromMinMax(screenState.lowInsets, Vec2(screenState.size) - screenState.highInsets);
}

int Screen::RefreshRate() {
    SDL_DisplayMode mode{};
    const int monitor = MonitorIndex();
    const bool known = monitor >= 0 && SDL_GetCurrentDisplayMode(monitor, &mode) == 0 && mode.refresh_rate > 0;
    return known ? mode.refresh_rate : UsualRefreshRate;
}

int Screen::LargestHeight() {
    int largest = Height();
    for (int monitor = 0; gl::IsInWindow() && monitor < SDL_GetNumVideoDisplays(); ++monitor) {
        SDL_DisplayMode mode{};
        if (SDL_GetDesktopDisplayMode(monitor, &mode) == 0) {
            largest = std::max(largest, mode.h);
        }
    }
    return largest;
}

void Screen::SetSize(Int2 size) {
    screenState.size = glm::max(size, Int2(1));
}

void Screen::SetSafeInsets(float left, float bottom, float right, float top) {
    screenState.lowInsets = {left, bottom};
    screenState.highInsets = {right, top};
}

} // namespace tramvik
