/*
 * Opens and closes the window or off-screen context, draws a frame in the render phase and paces
 * the game loop. A frame runs the cameras and then the overlay of each render pass. In a window it
 * is presented only if the picture is new or the window has lost the old one. The mode, the pacing
 * times and the governor share one state, which Close resets to headless.
 */
#include "platform/render/Display.h"

#include "platform/base/BootClock.h"
#include "platform/base/ProcessState.h"
#include "platform/render/Camera.h"
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderPass.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Screen.h"
#include "platform/render/WindowEvents.h"
#include "platform/render/gl/Device.h"
#include "platform/render/gl/TextureObject.h"
#include "platform/scene/Application.h"
#include "platform/scene/FrameLoop.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <thread>

namespace tramvik {
namespace {

using FrameClock = BootClock;

struct DisplayState {
    DisplayMode mode = DisplayMode::Headless;
    bool drawEveryFrame = true;
    /// Another window may have wiped over ours.
    bool isPictureLost = false;
    // When AwaitFrame last woke; empty until its first call.
    std::optional<FrameClock::time_point> lastFrame;
    FrameClock::time_point nextFrameDue;
    FrameGovernor governor;
};
DisplayState displayState;

Int2 WindowPixelSize() {
    Int2 size;
    // Asks for pixels, which can outnumber the window's own units on a high-density screen.
    SDL_GL_GetDrawableSize(gl::ContextWindow(), &size.x, &size.y);
    return size;
}

frame::Outcome RenderFrame(frame::Mode mode) {
    frame::Begin(mode, displayState.governor.CurrentLimits());
    Camera::RenderAll();
    frame::ForEachPass([](RenderPass& pass) {
        graphics::SetTarget(nullptr);
        graphics::Clear(std::nullopt);
        graphics::SetViewProjection(graphics::PixelProjection());
        pass.DrawOverlay();
    });
    return frame::End();
}

/// False when the screen already shows what there is to see.
bool RenderIfChanged() {
    // A still scene is first only compared. If that outcome is Withheld, the frame is run a second
    // time to draw it, and it counts as new.
    const frame::Outcome outcome = RenderFrame(frame::IsStill() ? frame::Mode::Compare : frame::Mode::Draw);
    if (outcome == frame::Outcome::Withheld) {
        RenderFrame(frame::Mode::Draw);
    }
    return outcome != frame::Outcome::Repeated;
}

void ReadWindow() {
    if (displayState.mode != DisplayMode::Window) {
        return;
    }
    displayState.isPictureLost |= PumpWindowEvents(*gl::ContextWindow());
    Screen::SetSize(WindowPixelSize());
}

void ShowFrame() {
    const bool inWindow = displayState.mode == DisplayMode::Window;
    constexpr Uint32 OutOfSight = SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN;
    // A minimised or hidden window shows nothing, so its frames are only simulated.
    const bool unseen = inWindow && (SDL_GetWindowFlags(gl::ContextWindow()) & OutOfSight);
    const bool isDrawn = displayState.drawEveryFrame && !unseen;
    bool isNew = false;
    if (isDrawn) {
        isNew = RenderIfChanged();
    } else {
        RenderFrame(frame::Mode::Simulate);
    }
    RenderTexture::TrimPool();
    // With a repeated picture, the exchange tests the lost mark and clears it in one step, so the
    // old picture is presented once more and not on every frame.
    if (inWindow && isDrawn && (isNew || std::exchange(displayState.isPictureLost, false))) {
        gl::Present(gl::TextureObject::SurfaceOf(*frame::ScreenTexture()), WindowPixelSize());
        SDL_GL_SwapWindow(gl::ContextWindow());
    } else if (displayState.mode == DisplayMode::Offscreen && displayState.drawEveryFrame) {
        // With no window to wait for, frames would pile up in the driver.
        gl::Finish();
    }
}

const FrameHook readWindow(FramePhase::Input, &ReadWindow);
const FrameHook showFrame(FramePhase::Render, &ShowFrame);
const ResetHook resetDisplay(&Display::Close);

} // namespace

void Display::Open(const DisplayOptions& options) {
    // Starts from the headless defaults, so if opening the context throws, the mode stays
    // Headless.
    Close();
    const bool inWindow = options.mode == DisplayMode::Window;
    if (options.mode != DisplayMode::Headless) {
        gl::OpenContext(inWindow, options.size, options.title);
    }
    if (inWindow && options.fullscreen) {
        ToggleFullscreen(*gl::ContextWindow());
    }
    displayState = {.mode = options.mode, .drawEveryFrame = options.drawEveryFrame};
    // A window may not get the size asked for, above all in fullscreen, so its real size is read
    // once that switch is made.
    Screen::SetSize(inWindow ? WindowPixelSize() : options.size);
}

void Display::Close() {
    gl::CloseContext();
    displayState = {};
}

DisplayMode Display::Mode() {
    return displayState.mode;
}

void Display::SetWindowIcon(const Bitmap& icon) {
    if (displayState.mode != DisplayMode::Window) {
        return;
    }
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, icon.Width(), icon.Height(), 32, SDL_PIXELFORMAT_RGBA32);
    if (!surface) {
        return;
    }
    for (int y = 0; y < icon.Height(); ++y) {
        // The surface's first row is the top one.
        auto* row = static_cast<std::uint8_t*>(surface->pixels) + (icon.Height() - 1 - y) * surface->pitch;
        // Rows are copied as they are into a surface of 4 bytes a pixel, so the icon has to be in
        // Rgba format.
        std::ranges::copy(icon.Row(y), row);
    }
    SDL_SetWindowIcon(gl::ContextWindow(), surface);
    // SDL keeps its own copy of the icon, so the surface can go.
    SDL_FreeSurface(surface);
}

float Display::AwaitFrame() {
    // Taken before the sleep, so the governor is told the time that the frame's work took and not
    // the wait. Frames that showed no renderer are left out.
    if (displayState.lastFrame && gl::IsSoftwareRenderer() && graphics::Stats().visibleRenderers > 0) {
        displayState.governor.NoteFrame(
            std::chrono::duration<float>(FrameClock::now() - *displayState.lastFrame).count());
    }

    const int wanted = Application::TargetFrameRate();
    // 60 frames a second give 16,666,666 ns. A target of 0 or less follows the screen's refresh
    // rate.
    const auto interval =
        std::chrono::nanoseconds(std::chrono::seconds(1)) / (wanted > 0 ? wanted : Screen::RefreshRate());
    std::this_thread::sleep_until(displayState.nextFrameDue);

    // Counting from when the frame was due keeps oversleeping from lowering the rate; a slow frame is not made up for.
    const FrameClock::time_point now = FrameClock::now();
    // With an interval of 16.7 ms and a frame due at 100, waking at 101 makes the next one due at
    // 116.7. Waking at 150 is too late, so counting restarts and the next is due at 166.7.
    const bool onTime = now - displayState.nextFrameDue < interval;
    displayState.nextFrameDue = (onTime ? displayState.nextFrameDue : now) + interval;
    // The first call has no previous frame and returns exactly one interval.
    const FrameClock::time_point previous = std::exchange(displayState.lastFrame, now).value_or(now - interval);
    return std::chrono::duration<float>(now - previous).count();
}

Bitmap Display::Capture() {
    if (displayState.mode == DisplayMode::Headless) {
        // The display stays off-screen afterwards; with `drawEveryFrame` false, later frames are
        // still only simulated.
        Open({.mode = DisplayMode::Offscreen, .size = Screen::Size(), .drawEveryFrame = false});
    }
    // Always a full draw, since a comparison could leave the picture undrawn.
    RenderFrame(frame::Mode::Draw);
    Bitmap picture = gl::ReadPixels(gl::TextureObject::SurfaceOf(*frame::ScreenTexture()));
    const std::span<std::uint8_t> bytes = picture.Bytes();
    // Every fourth byte from 3 on is an alpha. Blending may leave any value there, and a saved
    // picture would then be partly transparent.
    for (std::size_t alpha = 3; alpha < bytes.size(); alpha += 4) {
        bytes[alpha] = 255;
    }
    return picture;
}

void Display::Finish() {
    if (gl::HasContext()) {
        gl::Finish();
    }
}

std::string Display::RendererName() {
    return gl::HasContext() ? gl::RendererName() : "";
}

bool Display::HasGpu() {
    // The context is tested first, so the renderer is not asked about when headless, and the
    // answer is then false.
    return gl::HasContext() && !gl::IsSoftwareRenderer();
}

} // namespace tramvik
