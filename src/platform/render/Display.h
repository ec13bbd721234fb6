#pragma once

#include "platform/base/Vector.h"
#include "platform/render/Bitmap.h"

#include <string>

namespace tramvik {

enum class DisplayMode {
    /// A resizable window whose events feed `Input`.
    Window,
    /// Real drawing with no window.
    Offscreen,
    /// No GL at all. Cameras, their hooks and the render passes run as usual.
    Headless,
};

struct DisplayOptions {
    DisplayMode mode = DisplayMode::Window;
    Int2 size{1280, 720};
    std::string title;
    /// When false, frames are only simulated until `Capture` asks for one; textures that are rendered on demand are
    /// still drawn.
    bool drawEveryFrame = true;
    /// A window then covers the desktop.
    bool fullscreen = false;
};

/// Where frames go. Until one is opened the game runs headless.
class Display {
public:
    /// Throws an exception with a one-line reason when there is no display or no usable OpenGL ES 3.0.
    static void Open(const DisplayOptions& options);
    static void Close();
    static DisplayMode Mode();
    /// What the desktop shows for the window. Does nothing without one.
    static void SetWindowIcon(const Bitmap& icon);

    /// Sleeps until the next frame is due at `Application::TargetFrameRate`, and returns the seconds since the last
    /// call: `while (!Application::IsQuitRequested()) FrameLoop::Step(Display::AwaitFrame());`
    static float AwaitFrame();

    /// Draws the present state of the scene and returns the screen's pixels. A headless display goes off-screen for
    /// it, but what was rendered into textures before that stays blank.
    static Bitmap Capture();
    /// Returns when the GPU has finished all that was submitted.
    static void Finish();

    /// The GL implementation's name, or an empty text when headless.
    static std::string RendererName();
    /// Without a GPU, an effect over the whole screen takes a good part of a frame.
    static bool HasGpu();
};

} // namespace tramvik
