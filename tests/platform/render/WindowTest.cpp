/*
 * Feeds hand-made SDL events through the window's event pump and checks what reaches input, pause,
 * quit and full-screen state. Each event is pushed, pumped and followed by one frame, in that
 * order, so expectations read state the frame has already taken in. The last case makes a second
 * display fail in a child process and judges it by exit code and stderr.
 */
#include "platform/base/Exception.h"
#include "platform/base/ProcessState.h"
#include "platform/input/Input.h"
#include "platform/render/WindowEvents.h"
#include "platform/render/gl/Context.h"
#include "platform/scene/Application.h"
#include "support/platform/Studio.h"

#include <SDL.h>

namespace tramvik {
namespace {

void SendWindowEvent(SDL_Event event) {
    SDL_PushEvent(&event);
    PumpWindowEvents(*gl::ContextWindow());
    Studio::Step();
}

TEST(Window, EventsReachInputWithYPointingUp) {
    const Studio studio;
    SDL_SetWindowSize(gl::ContextWindow(), 80, 60);
    SendWindowEvent(
        {.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 10, .y = 5}});
    ASSERT_EQ(Input::TouchCount(), 1);
    // Window coordinates run down from the top, touches run up from the bottom at twice the scale,
    // both taken at pixel centres: (10 + 0.5) * 2 = 21 and (60 - 5 - 0.5) * 2 = 109.
    EXPECT_LT(glm::distance(Input::GetTouch(0).position, Vec2(21, 109)), 0.01f);

    SendWindowEvent({.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {.sym = SDLK_ESCAPE}}});
    EXPECT_TRUE(Input::WentDown(Key::Escape));
    SendWindowEvent({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    // No button-up event was sent, so the loss of focus alone has to release the button.
    EXPECT_FALSE(Input::IsHeld(MouseButton::Left));

    SendWindowEvent({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
    EXPECT_TRUE(Application::IsPaused());
    SendWindowEvent({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_RESTORED}});
    EXPECT_FALSE(Application::IsPaused());
    SendWindowEvent({.type = SDL_QUIT});
    EXPECT_TRUE(Application::IsQuitRequested());
}

TEST(Window, F11AndAltEnterSwitchToFullScreenAndBack) {
    const Studio studio;
    const auto isFullscreen = [] {
        return (SDL_GetWindowFlags(gl::ContextWindow()) & SDL_WINDOW_FULLSCREEN_DESKTOP) != 0;
    };
    const SDL_Event f11{.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {.sym = SDLK_F11}}};
    const SDL_Event altEnter{
        .key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {.sym = SDLK_RETURN, .mod = KMOD_LALT}}};
    SDL_Event held = f11;
    held.key.repeat = 1;
    SendWindowEvent(f11);
    EXPECT_TRUE(isFullscreen());
    // The repeat flag marks a key that is still held; toggling on it would make F11 flip back and
    // forth.
    SendWindowEvent(held);
    EXPECT_TRUE(isFullscreen());
    SendWindowEvent(altEnter);
    EXPECT_FALSE(isFullscreen());
    EXPECT_FALSE(Input::WentDown(Key::Enter));
}

void DrawAgainAfterAFailedWindow() {
    const Studio studio;
    Studio::Box(Vec3(0), Vec3(2), Studio::Unlit(Color::White));
    Display::Capture();
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    try {
        Display::Open({});
    } catch (const Exception& error) {
        // The exit assertion matches this text on stderr, so an Open that did not throw would fail
        // the match.
        std::fputs(error.what(), stderr);
    }
    const bool stillDraws = IsNear(studio.ColorAt(Vec3(0)), Color::White);
    ResetProcessState();
    // _Exit runs no destructors, so the exit code depends only on whether the box drawn before the
    // failure still shows white.
    std::_Exit(stillDraws ? 0 : 1);
}

// In a process of its own, because the GL driver leaks when it is unloaded.
TEST(Window, WithoutADisplayItFailsInOneLineAndResourcesOutliveTheContext) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(DrawAgainAfterAFailedWindow(), testing::ExitedWithCode(0), "There is no display[^\n]*$");
}

} // namespace
} // namespace tramvik
